/** Replaces the "{name}" placeholders in a template from the backend. Keeps placeholders without a value. */
export const formatTemplateMessage = (template: string, values: Record<string, unknown>) =>
  template.replace(/\{\s*([^{}\s,]+)\s*\}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name] ?? '') : placeholder,
  )
