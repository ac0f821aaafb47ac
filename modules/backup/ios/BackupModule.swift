import ExpoModulesCore

public final class BackupModule: Module {
  public func definition() -> ModuleDefinition {
    Name("Backup")

    // Holds for everything in the folder, and stays with it when it is moved.
    AsyncFunction("exclude") { (url: URL) in
      var folder = url
      var values = URLResourceValues()
      values.isExcludedFromBackup = true
      try folder.setResourceValues(values)
    }
  }
}
