using System.Net;

// The player's record will live behind this address. No call is answered yet, and the server says so.
var builder = WebApplication.CreateSlimBuilder(args);
builder.WebHost.ConfigureKestrel(kestrel => kestrel.Listen(IPAddress.Loopback, builder.Configuration.GetValue("port", 0)));

var server = builder.Build();
server.MapFallback("{*path}", () => Results.StatusCode(StatusCodes.Status503ServiceUnavailable));
await server.RunAsync();
