/** Whether a voice of that language reads Chinese as the lessons speak it; Hong Kong's and Macao's read Cantonese. */
export const isMandarin = (language: string) => /^(zh|cmn)(?!.*(HK|MO))/i.test(language);
