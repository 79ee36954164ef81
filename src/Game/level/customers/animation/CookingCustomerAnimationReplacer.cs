namespace Marrowick.Game;

/// <summary>
/// Replaces sitting animations with standing ones in cooking venues, where guests stand at the counter.
/// </summary>
public static class CookingCustomerAnimationReplacer
{
    private static readonly Dictionary<string, string> s_Replacements = new()
    {
        ["Cheer"] = "CheerStanding",
        ["ThinkingAboutRequest1"] = "ThinkingAboutRequest1Cooking",
        ["WaitingForRequest1"] = "WaitingInLine1Cooking",
        ["WaitingInLine1"] = "WaitingInLine1Cooking",
        ["WaitingInLineFidget1"] = "WaitingInLineFidget1Cooking",
        ["WaitingInLineFidget2"] = "WaitingInLineFidget2Cooking",
        ["WaitingInLineFidget3"] = "WaitingInLineFidget3Cooking",
    };

    /// <returns>The original animation if the figure lacks the replacement.</returns>
    public static string ReplaceVariantAnimation(string variantAnimationName, SkeletonAnimation skeletonAnimation) =>
        s_Replacements.TryGetValue(variantAnimationName, out var other)
            && SkeletonUtils.AssertHasAnimationName(skeletonAnimation, other)
                ? other
                : variantAnimationName;
}
