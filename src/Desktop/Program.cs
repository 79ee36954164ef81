/*
 * Takes out the link first and then the leading switches, so that only a scene name or
 * --register-links may remain, and returns the chosen run's result as the exit code.
 */
using Marrowick.Desktop;
using Marrowick.Game;

var (link, arguments) = LinkRegistration.Split(args);
var (options, rest) = StartOptions.Read(arguments);
switch (rest)
{
    case []:
        // Prepared players have seen the film.
        return Play.Run(options.Player is null or StartOptions.NewPlayer ? GameScenes.Intro : GameScenes.First, options, link);
    case ["--register-links"]:
        return LinkRegistration.Run();
    case [var scene] when !scene.StartsWith('-'):
        return Play.Run(scene, options, link);
    default:
        Console.Error.WriteLine($"Usage: Marrowick.Desktop {StartOptions.Usage} [SCENE] [LINK] | --register-links");
        return 1;
}
