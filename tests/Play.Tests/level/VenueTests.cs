/*
 * Checks the way from the diner to the pizzeria, on the map and after a won level, and the gala
 * dress that is offered for the cook of venue 2. The tests of the offer share OfferGalaDress,
 * which brings the modal up and passes on the callback that hears the answer. The other two put
 * the dress on without a purchase and compare what the cook wears. Whatever touches the dress
 * first waits until the data of its skin can be found.
 */
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests moving from one restaurant to the next.</summary>
public sealed class VenueTests : PlayTest
{
    /// <summary>
    /// Balances and item quantities take the currency as a plain number, hence the cast.
    /// </summary>
    private const int Pearls = (int)StaticConfig.CurrencyType.kGold;

    [Fact]
    public void The_last_level_of_the_diner_opens_the_pizzeria_and_arrows_lead_there_and_back()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        Run.Tap("Venue 1");
        Run.AwaitScene("PooledChapterMenu");
        Run.Tap("Next venue/icon-next");
        // The name on the page shows that it has turned. The run then settles before the selected
        // venue is read, as that must have followed the page.
        Run.Until(() => Run.Texts().Contains("Pizzeria Luna"));
        Run.Settle();
        Assert.Equal(2, LevelSelectionController.Instance.GetSelectedVenueId());

        Run.Tap("Previous venue/icon-back");
        Run.Until(() => Run.Texts().Contains("Nell’s Diner"));
        Run.Settle();
        Run.Press(Marrowick.Engine.Key.Escape);
        Run.AwaitScene("Map");
    }

    [Fact]
    public void Whoever_passes_the_last_level_of_the_diner_goes_on_in_the_pizzeria()
    {
        Options = Options with { Player = "1-4-5" };
        Run.StartInTown();
        Run.EnterLevel(new LevelPath(1, 4, 5));
        Run.EndShift(stars: 3);
        Run.GoThroughOutro();
        Run.AwaitScene("Map");
        // Chapters are counted across venues: the level just won is in chapter 4 of the diner, so
        // the first one of the pizzeria is chapter 5.
        Assert.Equal("Chapter 5, level 1", Run.Text("PlayButton/Tag"));
        Run.Tap("PlayButton/Play");
        Run.AwaitScene("LevelIntro");
        Assert.Contains("Pizzeria Luna", Run.Texts());
    }

    [Fact]
    public void The_gala_dress_is_offered_once_and_cannot_be_bought_with_too_few_pearls()
    {
        // Three states are told apart: null while nobody has answered, false after a refusal and
        // true after a purchase.
        bool? isBought = null;
        OfferGalaDress(bought => isBought = bought);
        // A look into the book and back must leave the offer open, so this detour comes before the
        // attempt to buy.
        Run.Tap("SuperHelperChefSkinPurchaseModal/icon-book");
        Run.Tap("GenericMessage/OK");
        Run.AwaitScene("SuperHelperChefSkinPurchaseModal");
        var pearls = Player.GetCurrencyBalance(Pearls);
        Run.Tap("SuperHelperChefSkinPurchaseModal/Buy");
        Run.AwaitScene("InsufficientCurrencyStore");
        Run.Settle();
        // Leaves only the store. The offer below it must still be there, and the second Escape
        // closes that one.
        Run.Press(Marrowick.Engine.Key.Escape);
        Run.AwaitScene("SuperHelperChefSkinPurchaseModal");
        Run.Wait(0.5);
        Run.Press(Marrowick.Engine.Key.Escape);
        Run.AwaitScene("Map");
        // Closing the offer has to answer with false, not leave the answer open, and must cost
        // nothing.
        Assert.Equal((false, pearls), (isBought, Player.GetCurrencyBalance(Pearls)));

        // The offer has been viewed by now, so this call must open nothing. The wait gives a modal
        // time to appear before the map is checked.
        SuperHelperChefUtil.OpenPurchaseModalIfNotViewed(2, null);
        Run.Wait(1);
        Assert.Equal("Map", Run.TopScene);
    }

    [Fact]
    public void Who_fills_up_missing_pearls_is_still_asked_before_the_gala_dress_is_paid()
    {
        bool? isBought = null;
        OfferGalaDress(bought => isBought = bought);
        var price = SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2)!.StorePackage!.cost[0].quantity;
        // Brings the balance to one below the price: with a price of 500 and 120 in hand it adds
        // 379, which makes 499. Buying therefore still leads to the store, and any purchase there
        // that brings a pearl is enough.
        Player.AddRewardsToInventory(
            [new ItemQuantity(AwardableItemType.Currency, Pearls, price - 1 - Player.GetCurrencyBalance(Pearls))]);
        Run.Tap("SuperHelperChefSkinPurchaseModal/Buy");
        Run.AwaitScene("InsufficientCurrencyStore");
        Run.Wait(2);
        Run.Tap("Card/Buy");
        Run.AwaitScene("GenericConfirmation", 30);
        Picture("gala-question");
        // The pearls still cover the price and the callback has not run, so filling up has not
        // paid for the dress by itself.
        Assert.True(Player.GetCurrencyBalance(Pearls) >= price);
        Assert.Null(isBought);
    }

    [Fact]
    public void The_cook_wears_his_gala_dress_beside_his_board_too()
    {
        Options = Options with { Player = "2-1-4" };
        Run.StartInTown();
        Run.Until(() => SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2) is not null);
        // Sets the skin directly, without a purchase. It has to happen before the screen opens,
        // which is to show the cook already dressed.
        CharacterDataUtils.GetCharacterData(10)!.CurrentSkinId = 2001;

        Marrowick.Driver.Stop.Find("BriskoDelightScreen")!.Open(Run);
        Run.Wait(1);
        Picture("gala-board");
        var otis = Run.Find("Otis")!.GetComponent<Marrowick.Engine.SkeletonGraphic>()!;
        // Compares by reference: the skeleton must use the very data that the outfit holds as its
        // gala version.
        Assert.Same(otis.SceneObject.GetComponent<GalaOutfit>()!.m_Gala, otis.Data);
    }

    [Fact]
    public void The_cook_wears_his_gala_dress_before_the_clock_starts()
    {
        Options = Options with { Player = "2-1-4" };
        Run.StartInTown();
        Run.Until(() => SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2) is not null);
        var dress = SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2)!.superChefSkinId;
        // Grants the dress as a reward before the level is entered, so that the level finds it
        // among the player's things.
        Player.AddRewardsToInventory([new ItemQuantity(AwardableItemType.SuperHelperChefSkin, dress, 1)]);

        Run.EnterLevel(new LevelPath(2, 1, 4));
        Run.Wait(0.5);
        Picture("gala-dress");
        // BeginShift is left out on purpose: the dress must already be on while the level waits to
        // start.
        Assert.False(Contexts.sharedInstance.game.isLevelStarted);
        // Single fails if there is no such cook or more than one, so the check below cannot look
        // at the wrong one.
        var cook = Run.Host.Scenes.FindAll<HelperSuperChefSkinComponentView>().Single();
        Assert.All(cook.m_SpineDispatcher.Skins, static skin => Assert.StartsWith("superchef", skin.skinName));
    }

    private void OfferGalaDress(Action<bool> onAnswered)
    {
        Options = Options with { Player = "2-1-4" };
        Run.StartInTown();
        // The skin can still be missing when the town first shows. Without this wait the offer
        // could be asked for before there is anything to offer.
        Run.Until(() => SuperHelperChefUtil.GetSuperHelperChefSkinForVenue(2) is not null);
        // The town may have shown another offer, which rests for three days.
        Run.Skip(3 * 24 * 3600 + 1);
        // Returns with the modal open and at rest, but unanswered; onAnswered runs later, when the
        // test buys or closes.
        SuperHelperChefUtil.OpenPurchaseModalIfNotViewed(2, onAnswered);
        Run.AwaitScene("SuperHelperChefSkinPurchaseModal");
        Run.Settle();
    }
}
