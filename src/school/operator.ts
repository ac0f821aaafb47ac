/** Who runs the school, as the agreements name it. The server is given the same settings as the app's builds. */
const { company, email } = {
  company: process.env.EXPO_PUBLIC_COMPANY,
  email: process.env.EXPO_PUBLIC_EMAIL,
};

export const operator = { company: company || '青檀围棋学校', email: email || 'kefu@qingtan.example' };

/** Otherwise parents read a made-up one. */
export const isOperatorNamed = !!company && !!email;
