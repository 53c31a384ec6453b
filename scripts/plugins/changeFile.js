/** For config plugins: replaces a part of a generated file. Fails if an update of Expo has changed that part. */
module.exports = (file, pattern, replacement) => {
  const { contents, path } = file.modResults
  // `expo prebuild --no-clean` keeps earlier changes.
  if (contents.includes(replacement.replace(/\$[&\d]/g, ''))) return file
  if (!pattern.test(contents)) throw new Error(`${path}: ${pattern} was not found`)
  file.modResults.contents = contents.replace(pattern, replacement)
  return file
}
