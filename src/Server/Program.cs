/*
 * Runs the server as a console program until SIGINT or SIGTERM. It turns the arguments into
 * options, picks a save folder, starts LocalServer and then sleeps on an event that the signal
 * handlers set. The exit code is 1 when the start fails, else 0.
 */
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Marrowick.Server;
using Microsoft.Extensions.Logging.Console;

// Stand-alone server: dotnet run --project src/Server [-- --folder FOLDER --port PORT --player NAME|LEVEL --trial
// NAME[=VALUE] --developer]
const string developer = "--developer";
// The flag has no value, and the parser would take the next argument for it: "--developer --port
// 5000" would lose the port.
var settings = new ConfigurationBuilder().AddCommandLine([.. args.Where(argument => argument != developer)]).Build();
// Without DoNotVerify the path comes back empty when the folder does not exist yet.
var users = Environment.GetFolderPath(
    Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
// Declared before the server, so it is disposed after it and can still log the shutdown.
using var logs = LoggerFactory.Create(logs => logs.AddSimpleConsole(console =>
{
    console.SingleLine = true;
    console.ColorBehavior = LoggerColorBehavior.Disabled;
}));
var log = logs.CreateLogger("Server");

var options = new ServerOptions
{
    Folder = "",
    Port = settings.GetValue("port", 0),
    Log = log,
    Player = settings["player"],
    Trial = settings["trial"],
    IsDeveloper = args.Contains(developer),
};
// Prepared players and trials never use the player's own save.
var isOrdinary = options is { Player: null, Trial: null, IsDeveloper: false };
var folder = Path.Combine(users, "Marrowick");
// The folder of the game.
if (OperatingSystem.IsWindows())
    folder = Path.Combine(folder, "Data");
// On Windows an ordinary game gets Marrowick/Data/server and a trial Marrowick/Data-trials/server.
// A --folder argument overrides both.
folder = Path.Combine(isOrdinary ? folder : $"{folder}-trials", "server");

try
{
    using var server = LocalServer.Start(options with { Folder = settings["folder"] ?? folder });
    // The reason has been logged.
    if (!server.WaitUntilOpen())
        return 1;
    Console.WriteLine($"To play here: MARROWICK_SERVER={server.EndPoint} ./play");

    using var end = new ManualResetEventSlim();
    void Stop(PosixSignalContext signal)
    {
        // Keeps the runtime from ending the process, so that the main thread wakes and disposes
        // the server in order.
        signal.Cancel = true;
        end.Set();
    }
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    end.Wait();
    return 0;
}
catch (Exception fault)
    when (fault is FolderInUseException or UnusableSaveException or SocketException or ArgumentException)
{
    log.LogError("{Reason}", fault.Message);
    return 1;
}
