namespace Marrowick.Game;

/// <summary>What the systems of the helper share.</summary>
public static partial class HelperUtils
{
    private const string Boost = "Boost";

    /// <summary>Seconds that he needs for it.</summary>
    /// <param name="defaultTime">Where no station of his makes it.</param>
    public static float GetProcessingTime(int supplyId, float defaultTime) =>
        TutorialVariables.TryGetOverride(TutorialState.QuilloCookTime, out float given)
            ? given
            : StationUtils.GetHelperProcessingTimeForSupplyId(supplyId, defaultTime);

    public static void ShowBoost(GameEntity helper) => helper.ReplaceAnimationState(Boost, -1, -1);

    internal static IEnumerable<HelperAudioComponent.AudioComponents> GetAudio(GameEntity helper, int stationId) =>
        helper.hasHelperAudio ? helper.helperAudio.StationAudio.Where(audio => audio.stationId == stationId) : [];
}
