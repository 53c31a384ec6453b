/** For config plugins: replaces a part of a generated file. Fails if an update of Expo has changed that part. */
module.exports = (file, pattern, replacement) => {
  const { contents, path } = file.modResults
  if (!pattern.test(contents)) throw new Error(`${path}: ${pattern} was not found`)
  file.modResults.contents = contents.replace(pattern, replacement)
  return file
}
