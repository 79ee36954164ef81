using System.Net.Sockets;
using System.Runtime.InteropServices;
using Marrowick.Server;
using Microsoft.Extensions.Logging.Console;

// The server on its own: dotnet run --project src/Server [-- --folder FOLDER --port PORT]
var settings = new ConfigurationBuilder().AddCommandLine(args).Build();
var users = Environment.GetFolderPath(
    Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
using var logs = LoggerFactory.Create(logs => logs.AddSimpleConsole(console =>
{
    console.SingleLine = true;
    console.ColorBehavior = LoggerColorBehavior.Disabled;
}));
var log = logs.CreateLogger("Server");

try
{
    using var server = LocalServer.Start(new ServerOptions
    {
        Folder = settings["folder"] ?? Path.Combine(users, "Marrowick", "server"),
        Port = settings.GetValue("port", 0),
        Log = log,
    });
    Console.WriteLine($"To play here: MARROWICK_SERVER={server.EndPoint} ./play");

    using var end = new ManualResetEventSlim();
    void Stop(PosixSignalContext signal)
    {
        signal.Cancel = true;
        end.Set();
    }
    using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
    using var termination = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
    end.Wait();
    return 0;
}
catch (Exception fault) when (fault is FolderInUseException or UnusableSaveException or SocketException)
{
    log.LogError("{Reason}", fault.Message);
    return 1;
}
