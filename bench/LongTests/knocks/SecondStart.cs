using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.LongTests;

/// <summary>
/// Starts the game a second time while it runs. The second one must show a message and change nothing.
/// </summary>
internal sealed class SecondStart(int seed) : Knock(seed)
{
    protected override void Strike() => PlayInto(() =>
    {
        try
        {
            new GameRun(Options).Dispose();
        }
        catch (MissingPlatformException refusal) when (refusal.Message.Contains("running already"))
        {
            return;
        }
        throw new StuckException("Two games run on one save.");
    });
}
