/** Fills the "{name}" placeholders of a template from the server. One without a value under its name stays. */
export const formatTemplateMessage = (template: string, values: Record<string, unknown>) =>
  template.replace(/\{\s*([^{}\s,]+)\s*\}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  )
