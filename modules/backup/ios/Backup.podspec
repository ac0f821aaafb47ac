Pod::Spec.new do |s|
  s.name             = 'Backup'
  s.version          = '1.0.0'
  s.summary          = 'Keeps folders out of the backups of a device'
  s.license          = 'UNLICENSED'
  s.author           = 'go-school'
  s.homepage         = 'https://docs.expo.dev/modules/'
  s.platforms        = { :ios => '16.4' }
  s.source           = { git: '' }
  s.static_framework = true
  s.dependency 'ExpoModulesCore'
  s.source_files = '*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
