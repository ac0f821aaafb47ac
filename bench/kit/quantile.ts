/** The value below which this share of the values lies. */
export const quantile = (share: number, values: number[]) =>
  [...values].sort((a, b) => a - b)[Math.floor(share * values.length)];

export const median = (values: number[]) => quantile(0.5, values);
