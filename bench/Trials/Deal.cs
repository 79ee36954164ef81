namespace Marrowick.Trials;

/// <summary>A shift or a purchase, as far as the player has seen it get.</summary>
/// <param name="Stars">All that he has after it, by the server's word.</param>
internal sealed record Deal(string Id, Deal.Step Reached, Purse Worth, int Energy = 0, int Stars = 0)
{
    public enum Step
    {
        Begun,
        Reported,
        Confirmed,
    }
}
