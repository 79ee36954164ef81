/*
 * Follows the sale of one dress for the cook through a single turn, from hidden offer to refused
 * second purchase. The steps depend on their order, since each one uses the levels, pearls and
 * purchase left by those before.
 */
namespace Marrowick.Server.Tests;

public sealed class ChefSkinTests : IDisposable
{
    private const int PackageId = 2030;
    private const int Cook = 10;
    private const int GalaDress = 2001;

    private readonly TestTurns m_Turns = new();

    public void Dispose() => m_Turns.Dispose();

    [Fact]
    public void The_gala_dress_is_sold_once_after_the_second_level_of_the_pizzeria()
    {
        var turn = m_Turns.BeginAsNewPlayer();
        Assert.Empty(ChefSkins.Show(turn).SuperHelperChefSkins);
        Assert.Throws<RefusedException>(() => Packages.Buy(turn, new(PackageId)));
        Assert.Throws<RefusedException>(() => CharacterSkins.Wear(turn, new(Cook, GalaDress)));

        turn.State<LevelState>().Open(new(2, 1, 2)).Stars = [1];
        Assert.Equal(PackageId, ChefSkins.FindOffer(turn, venueId: 2)!.Id);
        // 59 pearls are refused and 60 suffice, so the price is exactly 60.
        SetPearls(turn, 59);
        Assert.Throws<RefusedException>(() => Packages.Buy(turn, new(PackageId)));
        SetPearls(turn, 60);
        Assert.Contains(new ItemQuantity("superHelperChefSkin", 1, 1), Packages.Buy(turn, new(PackageId)).Rewards);

        CharacterSkins.Wear(turn, new(Cook, GalaDress));
        var player = turn.Describe(AnswerPart.Player);
        // The dress has two numbers: 1 as a chef skin in packages and here, 2001 as the skin the
        // cook wears.
        Assert.Equal([1], player["superHelperChefSkins"]!.AsArray().Select(id => (int)id!));
        var cook = player["characters"]!.AsArray().Single(character => (int)character!["id"]! == Cook)!;
        Assert.Equal(GalaDress, (int)cook["currentSkinId"]!);
        Assert.Null(ChefSkins.FindOffer(turn, venueId: 2));
        Assert.True(Assert.Single(ChefSkins.Show(turn).SuperHelperChefSkins).StorePackage.IsPurchased);
        // With enough pearls again, the refusal must come from the earlier purchase.
        SetPearls(turn, 60);
        Assert.Throws<RefusedException>(() => Packages.Buy(turn, new(PackageId)));
    }

    /// <summary>
    /// Replaces the whole inventory, not just the pearls.
    /// </summary>
    private static void SetPearls(Turn turn, int count) =>
        turn.State<InventoryState>().Items = [ItemQuantity.Gems(count)];
}
