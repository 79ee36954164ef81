/*
 * Bundles the log templates for one kind of cutscene, so that the same playing code can report
 * faults in the words of its caller. A factory builds the set for an intro, an outro or a map
 * item, and Explain picks the template for a result. Placeholders stay in the text for whoever
 * logs it. All seven parameters are strings, so two swapped arguments would still compile; keep
 * the declared order.
 */
namespace Marrowick.Game;

/// <summary>Log messages for cutscenes that fail. {0} is the cutscene, {1} another one or how it ended.</summary>
internal sealed record CutsceneFaults(
    string NotLoaded, string Busy, string OtherPlays, string NoWay, string Failed, string Aborted, string Unknown)
{
    /// <summary>Messages for the cutscene before the home screen.</summary>
    public static CutsceneFaults OfIntro(string window) => new(
        "Failed to load event reintroduction cutscene '{0}'",
        window + ": had to abort cutscene attempt as scene manager was busy!",
        "Can't play story reintro cutscene '{0}' because cutscene '{1}' is already playing!",
        "Failed to play story reintro cutscene '{0}' - couldn't navigate to map OK!",
        "Failed to play story reintro cutscene '{0}'! Cutscene playback failed!",
        "Failed to play story reintro cutscene '{0}'! Cutscene was aborted!",
        "Unknown result from reintro cutscene '{0}':  {1}");

    /// <summary>Messages for the cutscene after the last leaderboard.</summary>
    public static CutsceneFaults OfOutro(string window)
    {
        // Shared by Failed, Aborted and Unknown: {1} tells how the cutscene ended, so one text
        // serves all three.
        const string ended = "Failed to play story outro cutscene '{0}'! {1}";
        return new CutsceneFaults(
            "Failed to load event outro cutscene '{0}'",
            window + ": had to abort cutscene attempt as scene manager was busy!",
            "Can't play story outro cutscene '{0}' because cutscene '{1}' is already playing!",
            "Failed to play story outro cutscene '{0}' - couldn't navigate to map OK!",
            ended, ended, ended);
    }

    /// <summary>Messages for the cutscene about a new building in town.</summary>
    public static CutsceneFaults OfMapItem(int id) => new(
        "Failed to load cutscene '{0}'",
        "Failed to play cutscene '{0}' as scene manager was busy!",
        "Can't play cutscene '{0}' because cutscene '{1}' is already playing!",
        "Failed to navigate to the map and remove popups while playing cutscene '{0}'!",
        $"Failed to play a cutscene for mapitem id '{id}' - cutscene playback failed!",
        $"Failed to play a cutscene for mapitem id '{id}' - cutscene was aborted!",
        $"Unexpected return value from cutscene for mapitem id '{id}' : {{1}}!");

    /// <summary>
    /// Returns the template with its placeholders unfilled. Any result other than Failure or
    /// UserCancel gives Unknown. With OfMapItem(7) that is "Unexpected return value from cutscene
    /// for mapitem id '7' : {1}!", as the id is written in at once while the doubled braces leave
    /// {1} for later.
    /// </summary>
    public string Explain(SuccessFailCancel result) => result switch
    {
        SuccessFailCancel.Failure => Failed,
        SuccessFailCancel.UserCancel => Aborted,
        _ => Unknown,
    };
}
