using Marrowick.Engine;

namespace Marrowick.Driver;

/// <remarks>Navigation to the Lantern Nights.</remarks>
public sealed partial class GameRun
{
    /// <summary>Goes from the town to their levels, through the secret menu.</summary>
    public void OpenLanternNights()
    {
        Tap("HudSecretMenuButton");
        Until(
            () =>
            {
                if (!IsAtRest)
                    return false;
                if (TopScene == "SecretMenuMultiRewardCollectModal")
                    Press(Key.Escape);
                return TopScene == "SecretMenuModal" && TryTap("Get lanterns");
            },
            what: "the way to the lanterns");
        Until(() => IsAtRest && TopScene is "EpisodeLevelIntro" or "EpisodeLevelInfo", what: "the lanterns");
    }
}
