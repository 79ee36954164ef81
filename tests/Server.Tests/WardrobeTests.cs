/*
 * Checks what Nell can wear, what a full set pays and what a duplicate piece turns into. The
 * constructor saves a new player and gives the oilskin, so every test starts with one half of the
 * set. The helpers run each step in its own turn through m_Turns.Do, and later steps build on
 * earlier ones.
 */
namespace Marrowick.Server.Tests;

/// <summary>Tests Nell's clothes.</summary>
public sealed class WardrobeTests : IDisposable
{
    // Ids of pieces of clothing, and of a set of two.
    private const int Jersey = 1;
    private const int Oilskin = 3001;
    private const int Souwester = 3002;
    private const int ChefsHat = 3004;
    private const int Blazer = 3005;
    /// <summary>
    /// The same number as the oilskin; the item kind, "avatarOutfit" or "avatarItem", tells the set
    /// from the piece.
    /// </summary>
    private const int RainyDay = 3001;

    private readonly TestTurns m_Turns = new();

    public WardrobeTests()
    {
        m_Turns.Save(m_Turns.BeginAsNewPlayer());
        Give(Oilskin);
    }

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void She_wears_what_the_player_has_and_one_thing_in_each_place()
    {
        Give(Souwester);
        Give(ChefsHat);

        // The first owned piece named for a place wins: the oilskin keeps out the jersey, and the
        // souwester the chef's hat. The blazer and 99 are not owned and are passed over.
        Assert.Equal([Oilskin, Souwester], Dress(Blazer, Oilskin, Jersey, 99, Souwester, ChefsHat));
        // The jersey fills its place when nothing else is chosen for it.
        Assert.Equal([Jersey, ChefsHat], Dress(ChefsHat));
        Assert.Equal([Jersey], Dress());
    }

    [Fact]
    public void A_full_set_is_rewarded_once()
    {
        Assert.Throws<RefusedException>(CollectRainyDay);
        Give(Souwester);

        Assert.Equal([ItemQuantity.Gems(5)], CollectRainyDay());
        Assert.Empty(CollectRainyDay());
    }

    [Fact]
    public void What_she_has_already_becomes_gems_also_in_a_set()
    {
        Assert.Equal([ItemQuantity.Gems(3)], Give(Oilskin));
        // The set is opened piece by piece: the oilskin is a duplicate and becomes 3 gems, while
        // the souwester is new and is kept.
        Assert.Equal(
            [ItemQuantity.Gems(3), new ItemQuantity("avatarItem", Souwester, 1)],
            m_Turns.Do(turn => Grant(turn, new ItemQuantity("avatarOutfit", RainyDay, 1))));
    }

    [Fact]
    public void No_single_piece_is_for_sale() =>
        Assert.Throws<RefusedException>(() => m_Turns.Do(turn => Wardrobe.Buy(turn, new(Blazer))));

    /// <summary>
    /// Returns all that the turn has granted, so it needs a fresh turn to show the result of this
    /// item alone.
    /// </summary>
    private static ItemQuantity[] Grant(Turn turn, ItemQuantity item)
    {
        turn.Grant(item);
        return turn.Granted;
    }

    private ItemQuantity[] Give(int piece) => m_Turns.Do(turn => Grant(turn, new ItemQuantity("avatarItem", piece, 1)));

    private int[] Dress(params int[] pieces) =>
        m_Turns.Do(turn => Wardrobe.Dress(turn, new(new(1, pieces)))).Avatar.ItemIds;

    private ItemQuantity[] CollectRainyDay() => m_Turns.Do(turn => Wardrobe.Collect(turn, new(RainyDay))).Rewards;
}
