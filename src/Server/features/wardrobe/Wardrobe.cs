namespace Marrowick.Server;

/// <summary>What the heroine wears, and all that she owns.</summary>
internal static class Wardrobe
{
    [AddsTo(AnswerPart.Player)]
    public static object Describe(Turn turn)
    {
        var outfit = new { Id = 1, ItemIds = turn.Rules.Get<NewPlayerTable>().NewPlayer.Outfit };
        return new { Avatar = outfit, Closet = outfit };
    }
}
