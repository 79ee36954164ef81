using System.Diagnostics;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Marrowick.Content;
using Marrowick.Engine;

// Writes all content that ships with the game. Arguments: output folder, folder of this project, drawing cache, sound
// cache, file for the fingerprint of the code. Logged errors fail the build. With "--compare FILE" it only compares that
// fingerprint: it touches the file when the code is the same, and deletes it otherwise.
if (args is ["--compare", var lastCode])
{
    var code = Describe();
    if (File.ReadAllText(lastCode) == code)
        File.WriteAllText(lastCode, code);
    else
        File.Delete(lastCode);
    return 0;
}

var hasFailed = false;
Log.Book.Written += SessionLog.WriteToConsole;
Log.Book.Written += (level, _) => hasFailed |= level == LogLevel.Error;
try
{
    // JIT compilation takes half of a short run, so other cores compile ahead. The profile of the last run also covers
    // the libraries, but is ignored after a change in this program.
    AssemblyLoadContext.Default.SetProfileOptimizationRoot(AppContext.BaseDirectory);
    AssemblyLoadContext.Default.StartProfileOptimization("last-run.profile");
    _ = Task.Run(CompileAll);

    var (shipped, files) = (args[0], new ProjectFiles(args[1]));
    var features = FeatureContent.MakeAll();
    var cache = new DrawingCache(args[2]);

    // Slow work starts at once in the background; code that needs a result waits for it.
    var fingerprint = Task.Run(Describe);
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
    ProgramIcon.Save(files, cache, Path.Combine(shipped, WindowOptions.IconFile));
    cache.Tidy();
    File.WriteAllText(args[4], await fingerprint);
}
catch (Exception fault)
{
    // The build shows only the first line of the message, and so none of the stack trace.
    Log.Error($"The content cannot be made{FindPlace(fault)}", fault);
}
return hasFailed ? 1 : 0;

static string Describe() => new CodeFingerprint(typeof(CodeFingerprint).Assembly).ToString();

// Returns the line of the feature that caused it, if there is one.
static string FindPlace(Exception fault) => new StackTrace(fault, fNeedFileInfo: true).GetFrames()
    .Where(static frame => frame.GetFileName()?.Split('/', '\\') is { } path
        && path.Intersect(["features", "people", "venues"]).Any())
    .Select(static frame => $" ({Path.GetFileName(frame.GetFileName())}, line {frame.GetFileLineNumber()})")
    .FirstOrDefault("");

static void CompileAll() => Parallel.ForEach(typeof(ContentBuild).Assembly.GetTypes(), type =>
{
    foreach (var method in type.GetMembers(CodeFingerprint.Declared).OfType<MethodBase>())
    {
        if (method is { IsAbstract: false, ContainsGenericParameters: false })
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
});
