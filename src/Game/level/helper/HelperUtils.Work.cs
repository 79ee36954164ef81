namespace Marrowick.Game;

/// <summary>Code shared by the helper's systems.</summary>
public static partial class HelperUtils
{
    private const string Boost = "Boost";

    /// <summary>Returns the seconds that the helper needs for a supply.</summary>
    /// <param name="defaultTime">Used if none of the helper's stations makes the supply.</param>
    public static float GetProcessingTime(int supplyId, float defaultTime) =>
        TutorialVariables.TryGetOverride(TutorialState.QuilloCookTime, out float given)
            ? given
            : StationUtils.GetHelperProcessingTimeForSupplyId(supplyId, defaultTime);

    public static void ShowBoost(GameEntity helper) => helper.ReplaceAnimationState(Boost, -1, -1);

    internal static IEnumerable<HelperAudioComponent.AudioComponents> GetAudio(GameEntity helper, int stationId) =>
        helper.hasHelperAudio ? helper.helperAudio.StationAudio.Where(audio => audio.stationId == stationId) : [];
}
