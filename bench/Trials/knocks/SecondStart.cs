using Marrowick.Driver;
using Marrowick.Engine;

namespace Marrowick.Trials;

/// <summary>The game is started once more while it runs. The second has to say so, and to touch nothing.</summary>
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
