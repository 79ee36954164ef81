using System.Runtime.Loader;
using Marrowick.Content;
using Marrowick.Engine;

// Writes all that ships with the game into the folder that is named first. The second is that of this project, the
// third keeps what its drawings gave, the fourth what its sounds gave. The build takes logged errors for its own.
// With "--code FILE" it only writes the fingerprint of its code there, if that has changed.
if (args is ["--code", var codeFile])
{
    var fingerprint = new CodeFingerprint(typeof(CodeFingerprint).Assembly).ToString();
    if (!File.Exists(codeFile) || File.ReadAllText(codeFile) != fingerprint)
        File.WriteAllText(codeFile, fingerprint);
    return 0;
}

var hasFailed = false;
Log.Book.Written += SessionLog.WriteToConsole;
Log.Book.Written += (level, _) => hasFailed |= level == LogLevel.Error;
try
{
    // Half of a short run would go into compiling this program: another core does that ahead, by the last run's notes.
    AssemblyLoadContext.Default.SetProfileOptimizationRoot(AppContext.BaseDirectory);
    AssemblyLoadContext.Default.StartProfileOptimization("last-run.profile");

    var (shipped, files) = (args[0], new ProjectFiles(args[1]));
    var features = FeatureContent.MakeAll();
    var cache = new DrawingCache(args[2]);

    // What takes long begins at once, side by side; whoever needs it first waits for it.
    Fonts.Begin();
    var build = new ContentBuild(files, features, cache);
    var sounds = Task.Run(() => new GameSounds(files, args[3]));
    var data = Task.Run(() => new GameData(files, features));

    build.AddAll();
    (await sounds).AddTo(build.Content, build.Sounds);
    (await data).AddTo(build.Content, shipped);
    build.Finish();
    build.Content.Save(shipped);
    build.Served.Sort(shipped, build.Content);
    ProgramIcon.Draw(files, cache).SavePng(Path.Combine(shipped, WindowOptions.IconFile));
    cache.Tidy();
}
catch (Exception fault)
{
    Log.Error("The content cannot be made", fault);
}
return hasFailed ? 1 : 0;
