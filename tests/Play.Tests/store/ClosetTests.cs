/*
 * Drives the closet, the paper fish and the shop to check which clothes Nell has on, which of them
 * are saved, and what is paid for or won. Worn reads the saved clothes, while AvatarEquipManager
 * tells what she has on at the moment, including pieces that are only tried on; many tests turn on
 * that difference. Open starts the game and enters the closet, so other Options must be set before
 * it. OpenFish goes on from there to a collection, GoToFish reaches one from the shop, and Swipe
 * breaks the fish. Buy and BuyApronInShop grant clothes without going through a purchase on
 * screen.
 */
using System.Numerics;
using Marrowick.Engine;
using Marrowick.Game;

namespace Marrowick.Play.Tests;

/// <summary>Tests Nell's clothes, and the paper fish that contains some of them.</summary>
public sealed class ClosetTests : PlayTest
{
    /// <summary>
    /// Id of the currency called pearls on screen, although its sprite and its counter are named
    /// gems.
    /// </summary>
    private const int Pearl = 2;

    // Pieces of clothing, and the permanent collection.
    private const int Oilskin = 3001, Souwester = 3002, ChefsHat = 3004, Blazer = 3005, Earrings = 3008, Wings = 3009;
    private const int PizzaApron = 3003;
    /// <summary>
    /// The same number as Oilskin, but an id of a collection and not of a piece of clothing.
    /// </summary>
    private const int Regatta = 3001;

    /// <summary>Collection of one piece.</summary>
    private const int LastPiece = 3901;

    /// <summary>Package that leads to clothes for guests.</summary>
    private const int GuestsFish = 3603;

    /// <summary>Memento for two pieces of clothing.</summary>
    private const int TwoPieces = 3008;

    /// <summary>
    /// The saved clothes in their saved order, so comparisons with it depend on order. It needs a
    /// loaded player, so call it only after the start.
    /// </summary>
    private static List<int> Worn => Player.Player!.AvatarState!.itemIds;

    /// <summary>
    /// Looked up anew at each use, so that a test sees the pieces owned after the latest roll.
    /// </summary>
    private static Collection Fish => CollectionUtils.GetCollectionById(Regatta);

    [Fact]
    public void She_keeps_the_players_own_clothes_but_not_what_he_only_tries_on()
    {
        Open();
        // Slots are picked by position: the second is the oilskin, which he owns, the fourth the
        // blazer, which he does not. The titles awaited below confirm the choice.
        var (oilskin, blazer) = (Run.FindAll("AvatarItemSlot")[1], Run.FindAll("AvatarItemSlot")[3]);
        Run.Tap(oilskin);
        Run.Until(() => Run.Texts().Contains("Raincoat"));
        Run.Wait(0.5);
        Picture("closet-oilskin");
        Run.Tap(blazer);
        Run.Until(() => Run.Texts().Contains("Captain’s blazer"));
        Run.Wait(0.5);
        Picture("closet-blazer");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // The blazer was tried on last, yet the oilskin is what gets saved when the closet closes.
        Assert.Equal([Oilskin], Worn);

        Run.EnterLevel(new LevelPath(1, 1, 3));
        Run.BeginShift();
        Run.Wait(2);
        Run.Tap("v1_coffee");
        Run.Wait(0.7);
        Picture("closet-shift");
        Run.Restart();
        Run.StartInTown();
        Assert.Equal([Oilskin], Worn);
    }

    [Fact]
    public void She_keeps_her_clothes_when_the_player_goes_from_there_to_the_shop()
    {
        Open();
        Run.Tap(Run.FindAll("AvatarItemSlot")[1]);
        Run.Until(() => Run.Texts().Contains("Raincoat"));
        Run.Tap(Run.FindAll("AvatarItemSlot")[3]);
        Run.Until(() => Run.Texts().Contains("Captain’s blazer"));
        // This leaves the closet without the back key, so the clothes must be saved on this way
        // out too.
        DeepLinkHelper.NavigateToMapAndRemovePopups(static _ => GlobalStoreManager.Instance.OpenGlobalStore(""));
        Run.AwaitScene("GlobalStore");
        Assert.Equal([Oilskin], Worn);
    }

    [Fact]
    public void The_shop_leads_back_to_the_closet_where_she_keeps_on_what_the_player_has_bought()
    {
        Open("pizzeria");
        BuyApronInShop();
        Picture("closet-bought");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        // She had the apron on before it was his. Once bought it counts as his own and stays on
        // when the closet closes.
        Assert.Equal([PizzaApron], Worn);
    }

    [Fact]
    public void What_the_player_has_bought_in_the_shop_is_unlocked_in_its_set()
    {
        Open("pizzeria");
        Run.Tap("setsTab");
        BuyApronInShop(ChefsHat);
        Picture("closet-bought-set");
        var bought = Runtime.Scenes.FindAll<AvatarItemSlotRegular>()
            .Where(static slot => slot.GetAvatarItemConfig()?.id is PizzaApron or ChefsHat).ToArray();
        // Needed because Assert.All passes on an empty array, which would hide slots that were not
        // found.
        Assert.NotEmpty(bought);
        Assert.All(bought, static slot => Assert.False(SceneNodeView.GetActive(slot.m_LockedOverlay)));
        Run.Tap("accessoriesTab");
        Run.Wait(0.5);
        Picture("closet-bought-accessory");
    }

    [Fact]
    public void She_keeps_what_she_puts_on_after_a_visit_to_the_fish_or_the_shop()
    {
        Options = Options with { IsDeveloper = true };
        Open();
        Buy(ChefsHat);
        // The souwester completes the set with the oilskin, so that "Collect" appears on the tab
        // of sets.
        Buy(Souwester);
        Run.Tap("setsTab");
        Run.Tap("Collect");
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("AvatarUI");
        Run.Tap("accessoriesTab");
        // The hat goes on before the visit to the fish, to see whether it wrongly returns when the
        // set is put on afterwards.
        Run.Tap($"avatar_item_{ChefsHat}_button");

        Run.Tap("collectionsTab");
        Run.Tap($"collection_free_button_{Regatta}");
        Run.AwaitScene("CollectionsPinataScene");
        Run.Wait(1);
        // Leaves the fish without a roll; only the way there and back matters here.
        Run.Press(Key.Escape);
        Run.AwaitScene("AvatarUI");
        Run.Tap("setsTab");
        // The blazer is only tried on. "Wear" must replace both it and the hat with the two pieces
        // of the set.
        Run.Tap($"avatar_item_{Blazer}_button");
        Run.Until(() => Run.Texts().Contains("Captain’s blazer"));
        Run.Tap("Wear");
        Run.Wait(0.5);
        Assert.DoesNotContain("Captain’s blazer", Run.Texts());
        LeaveIn(Oilskin, Souwester);

        Run.TapInDock("Closet/icon-closet");
        Run.AwaitScene("AvatarUI");
        Run.Wait(1.5);
        Run.Tap("accessoriesTab");
        // The second round goes by way of the shop: the hat takes the place of the souwester and
        // must still be on after the return.
        Run.Tap($"avatar_item_{ChefsHat}_button");
        Run.Tap("AvatarFeaturedItemSlot");
        Run.Tap("To the shop");
        Run.AwaitScene("GlobalStore");
        Run.Wait(3);
        Run.Press(Key.Escape);
        Run.AwaitScene("AvatarUI");
        Run.Wait(0.5);
        LeaveIn(Oilskin, ChefsHat);

        // Closes the closet and compares the saved clothes, including their order.
        void LeaveIn(params int[] clothes)
        {
            Run.Press(Key.Escape);
            Run.AwaitScene("Map");
            Assert.Equal(clothes, Worn);
        }
    }

    [Fact]
    public void The_banner_leads_to_the_chest_that_it_shows()
    {
        Open();
        Run.Tap("accessoriesTab");
        Run.Wait(0.5);
        // The first tap chooses the piece on the banner, and only then does the button to the shop
        // lead to its chest.
        Run.Tap("AvatarFeaturedItemSlot");
        Run.Tap("To the shop");
        Run.AwaitScene("GlobalStore");
        Run.Wait(0.5);
        Picture("closet-chest");
        Assert.True(Run.Sees("GachaSlot"));
    }

    [Fact]
    public void The_banner_does_not_offer_what_the_player_has()
    {
        Options = Options with { IsDeveloper = true };
        Open();
        // The wings are the piece that the banner advertises, so owning them must make it
        // disappear.
        Buy(Wings);
        Run.Tap("accessoriesTab");
        Run.Wait(0.5);
        Assert.False(Run.Sees("AvatarFeaturedItemSlot"));
    }

    [Fact]
    public void What_covers_her_own_clothes_gives_them_back_when_it_comes_off()
    {
        Options = Options with { IsDeveloper = true };
        Open();
        Buy(ChefsHat);
        Buy(Earrings);
        // Single also checks the starting point: she has one piece on, which the later steps
        // expect to come back.
        var usual = Assert.Single(Worn);
        Try(usual, usual);
        Try(Oilskin, Oilskin);
        // A second tap on the same piece takes it off, and what it covered returns. The blazer
        // shows the same for a piece that he does not own.
        Try(Oilskin, usual);
        Try(Blazer, Blazer);
        Try(Blazer, usual);
        Run.Tap("accessoriesTab");
        Run.Wait(0.5);
        Try(Earrings, usual, Earrings);
        Try(ChefsHat, usual, Earrings, ChefsHat);
        // The souwester takes the place of the hat but leaves the earrings. Taken off again, it
        // gives the hat back.
        Try(Souwester, usual, Earrings, Souwester);
        Try(Souwester, usual, Earrings, ChefsHat);
        Try(Souwester, usual, Earrings, Souwester);
        // Tapping the covered hat puts it on directly and drops the souwester.
        Try(ChefsHat, usual, Earrings, ChefsHat);
        Buy(Souwester);
        Try(Souwester, usual, Earrings, Souwester);
        Run.Tap("setsTab");
        Run.Wait(0.5);
        Run.Tap("accessoriesTab");
        Run.Wait(0.5);
        // The souwester is now his, and the tabs have been changed with it on. From then on it
        // covers nothing: taking it off leaves her bareheaded instead of bringing back the hat.
        Try(Souwester, usual, Earrings);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.Equal([usual, Earrings], Worn);

        // Taps an item, which puts it on or takes it off, and compares what she has on now. Both
        // sides are sorted, so order does not matter here, unlike in comparisons with Worn.
        void Try(int item, params int[] worn)
        {
            Run.Tap($"avatar_item_{item}_button");
            Run.Wait(0.3);
            Assert.Equal(worn.Order(), AvatarEquipManager.Instance.GetEquippedAvatarIds().Order());
        }
    }

    [Fact]
    public void What_she_has_on_in_an_offer_does_not_come_home_with_her()
    {
        Options = Options with { IsDeveloper = true };
        Open();
        Buy(Souwester);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        var worn = Worn;

        var souwester = StaticConfigController.Instance.GetAvatarItemById(Souwester)!;
        // Dresses her directly through the manager, without the closet, so nothing is saved.
        // Opening and closing the closet afterwards must not save it either, although he owns the
        // souwester.
        AvatarEquipManager.Instance.Equip(Souwester, AvatarDataUtils.GetAvatarItemAsset(souwester)!);
        Run.TapInDock("Closet/icon-closet");
        Run.AwaitScene("AvatarUI");
        Run.Wait(1.5);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.Equal(worn, Worn);
    }

    [Fact]
    public void Clothes_of_the_season_say_how_long_they_stay_and_others_are_not_there()
    {
        Options = Options with { Trial = "seasonClothes" };
        Open();
        Assert.Equal(4, Run.FindAll("AvatarItemSlot").Count);
        // Looks for a text that starts with a digit and ends in "left"; something like "3 days
        // left" would match.
        Assert.Contains(Run.Texts(), static text => char.IsDigit(text[0]) && text.EndsWith("left", StringComparison.Ordinal));
    }

    [Fact]
    public void A_full_set_pays_once_however_fast_the_player_taps()
    {
        Options = Options with { IsDeveloper = true };
        Open();
        // The souwester fills the set. The wings do not belong to it and serve later to show that
        // "Wear" leaves other pieces on.
        Buy(Souwester);
        Buy(Wings);
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.True(IsBadgeInTown());
        Run.TapInDock("Closet/icon-closet");
        Run.AwaitScene("AvatarUI");
        Run.Wait(1.5);
        var pearls = Player.GetCurrencyBalance(Pearl);
        Assert.Single(Run.FindAll("Sets news"));
        Run.Tap("setsTab");
        Run.Wait(0.5);
        // Keeps the place, because the button there changes from "Collect" to "Wear" once the
        // reward is claimed.
        var collect = Run.PlaceOf(Run.Await("Collect"));
        // Two taps without a pause between them, so the second comes before the first has run its
        // course. The balance below must grow by 5 once, not by 10.
        Run.Tap(collect);
        Run.Tap(collect);
        // Read before the set is put on, as the state that "Take off" has to restore.
        var worn = AvatarEquipManager.Instance.GetEquippedAvatarIds();
        Run.AwaitScene("RewardsModal");
        Run.Wait(1);
        Picture("closet-set-reward");
        // Now "Wear" is there, and a click on it need not wait for the pearls.
        Run.Tap(collect);
        Run.Await("Take off");
        Run.AwaitScene("AvatarUI");
        Assert.Equal(pearls + 5, Player.GetCurrencyBalance(Pearl));
        Run.Tap("Take off");
        Run.Await("Wear");
        Assert.Equal(worn, AvatarEquipManager.Instance.GetEquippedAvatarIds());
        Run.Tap("accessoriesTab");
        Run.Wait(0.5);
        Run.Tap($"avatar_item_{Wings}_button");
        Run.Tap("setsTab");
        Run.Wait(0.5);
        Run.Tap("Wear");
        Run.Await("Take off");
        Run.Wait(0.5);
        Picture("closet-set");
        // The set joins the wings instead of replacing them.
        Assert.Contains(Wings, AvatarEquipManager.Instance.GetEquippedAvatarIds());
        Assert.Empty(Run.FindAll("Sets news"));
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.False(IsBadgeInTown());

        // Sets the free rolls to zero, so that the badge can only stand for a set waiting to be
        // collected. The preference is changed directly, so the button must be told to update
        // before its badge is read.
        static bool IsBadgeInTown()
        {
            // The free roll has the same badge.
            Runtime.Preferences.SetInteger(CollectionUtils.FreeAvatarRollsKey, 0);
            var button = Runtime.Scenes.Find<AvatarMapButtonEnabler>()!;
            button.UpdateNotificationBadge();
            return button.m_NotificationBadge.IsActive;
        }
    }

    [Fact]
    public void Three_swipes_break_the_fish_and_the_odds_are_those_of_the_rest()
    {
        OpenFish();
        Run.Tap("Free play");
        // Two hits are not enough and the hint stays; the third breaks the fish and removes it.
        Swipe(2);
        Assert.Contains("Hit the fish!", Run.Texts());
        Swipe(1);
        Assert.DoesNotContain("Hit the fish!", Run.Texts());
        Run.Await("Again");
        Run.Wait(1);
        Picture("fish-prize");
        // The next roll costs 10 pearls, since the free one is used.
        Assert.Contains("<sprite name=\"gems\">10", Run.Texts());

        Run.Tap("What is inside?");
        Run.Wait(0.5);
        Picture("fish-odds");
        // One of the pieces has just been won, which leaves five. The total counts only these, so
        // their chances share the whole: weights 1 and 3 would give 25% and 75%. Both lists are
        // sorted because the panel may have its own order.
        var rest = Fish.items.Where(static item => !Fish.ownedItemIds.Contains(item.id)).ToArray();
        Assert.Equal(5, rest.Length);
        var total = rest.Sum(static item => item.weight);
        Assert.Equal(
            rest.Select(item => StringUtils.FormatPercent(Math.Round(100.0 * item.weight / total, 1))).Order(),
            Run.Texts().Where(static text => text.EndsWith('%')).Order());
    }

    [Fact]
    public void A_prize_is_his_before_the_fish_breaks_and_after_a_lost_answer()
    {
        OpenFish();
        Run.Tap("What is inside?");
        Run.Wait(0.5);
        // Simulates a tap just before the panel opened, so that the answer arrives while it is open.
        SceneManager.Instance.GetTopLoadedScene()!.FindAll<CollectionPinataScene>().Single().OnBuyButton();
        // The piece belongs to him as soon as the answer is there, before a single swipe.
        Run.Until(() => Fish.ownedItemIds.Length == 1);
        Run.Wait(0.5);
        // Closes the panel of odds, which otherwise covers the fish.
        Run.Press(Key.Escape);
        Swipe(3);
        Run.Await("Again");
        // Read after the free roll, so the only difference expected later is the price of the
        // second one.
        var pearls = Player.GetCurrencyBalance(Pearl);
        var owned = Fish.ownedItemIds[0];

        // The server carries out the roll, but its answer is lost. "Retry" must then deliver that
        // same roll: one more piece, and 10 pearls taken once.
        BadLine.LoseNextAnswer<CollectionsRollRequest>();
        Run.Tap("Again");
        Run.Tap("GenericConfirmation/Yes");
        Run.AwaitSceneOrObject("Retry");
        Run.Tap("Retry");
        Run.Until(() => Fish.ownedItemIds.Length == 2);
        Assert.Equal(pearls - 10, Player.GetCurrencyBalance(Pearl));
        var both = Fish.ownedItemIds;
        Assert.Contains(owned, both);
        Swipe(3);
        Run.Await("Again");

        Run.Restart();
        Run.StartInTown();
        // The collections arrive some time after the start, and Fish cannot be read before that.
        Run.Until(() => CollectionUtils.DoesCollectionDataExist());
        Assert.Equal(both, Fish.ownedItemIds);
        Assert.Equal(pearls - 10, Player.GetCurrencyBalance(Pearl));
    }

    [Fact]
    public void The_last_piece_is_celebrated_and_she_keeps_it_on()
    {
        Options = Options with { Trial = "lastPiece" };
        OpenFish(LastPiece, isFree: false);
        // Half of the memento is there because he already has one of its two pieces. The wings
        // bring it to 1.
        Assert.Equal(0.5, Player.GetMementoProgressPercent(TwoPieces));
        Run.Tap("Play");
        Run.Tap("GenericConfirmation/Yes");
        Swipe(3);
        Assert.Equal(1, Player.GetMementoProgressPercent(TwoPieces));
        Run.Wait(2.5);
        Picture("fish-party");
        // The card shows Nell all the time, even while it is being renewed.
        Action check = static () => Assert.All(
            Runtime.Scenes.FindAll<AvatarCollectionsSetListItem>(), static card => Assert.Equal(1, card.m_AvatarImage.Colour.A));
        Run.Stepped += check;
        Run.AwaitScene("AvatarUI");
        Run.Wait(1.5);
        // Detached before the test moves on, so that the check covers the celebration and the
        // arrival in the closet only.
        Run.Stepped -= check;
        Picture("fish-complete");
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Assert.Contains(Wings, Worn);
    }

    [Fact]
    public void She_wears_what_she_has_won_everywhere_and_after_a_restart()
    {
        // Then the shop also sells clothes for guests, with Nell beside that fish.
        var lanternNight = new DrivenTime(new DateTimeOffset(2026, 6, 15, 9, 0, 0, TimeSpan.Zero));
        Options = Options with { Trial = "lastPiece", Time = lanternNight };
        Open();
        // Puts on a piece of his own first, to show that the won wings are added to it and saved
        // with it.
        Run.Tap($"avatar_item_{Oilskin}_button");
        OpenFishFromCloset(LastPiece, isFree: false);
        Run.Tap("Play");
        Run.Tap("GenericConfirmation/Yes");
        Swipe(3);
        Run.AwaitScene("AvatarUI");
        Assert.Equal([Oilskin, Wings], Worn);

        GlobalStoreManager.Instance.OpenGlobalStore("");
        Run.AwaitScene("GlobalStore");
        Run.Wait(2);
        GoToFish(GuestsFish);
        Picture("fish-guests-won");
        // Goes back the way it came: from the fish for guests to the shop, then to the closet.
        // Neither stop may change what she has on.
        Run.Press(Key.Escape);
        Run.AwaitScene("GlobalStore");
        Run.Wait(1);
        Run.Press(Key.Escape);
        Run.AwaitScene("AvatarUI");
        Run.Wait(1);
        Picture("closet-won");
        Assert.Equal([Oilskin, Wings], AvatarEquipManager.Instance.GetEquippedAvatarIds());

        Run.Restart();
        Run.StartInTown();
        Assert.Equal([Oilskin, Wings], Worn);
    }

    [Fact]
    public void The_shop_keeps_its_music_when_it_opens_right_after_the_closet()
    {
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        // The second time it opens immediately.
        OpenShop();
        Run.Press(Key.Escape);
        Run.AwaitScene("Map");
        Run.TapInDock("Closet/icon-closet");
        Run.AwaitScene("AvatarUI");
        Run.Wait(1.5);
        // The shop is opened without waiting for the map, so the closet is still closing. Its
        // change of music must not replace that of the shop.
        Run.Press(Key.Escape);
        OpenShop();
        Assert.Equal(MusicManager.MusicState.MapGlobalStore, MusicManager.Instance.CurrentMusicState);
    }

    [Fact]
    public void The_shop_leads_to_a_collection_only_until_it_is_complete()
    {
        Options = Options with { Player = "diner", Trial = "lastPiece" };
        Run.StartInTown();
        Run.Wait(1);
        // Keeps the skeleton and its skin from before the win. A different skin object later
        // proves that Nell in town was dressed anew while the shop was open.
        var nell = Runtime.Scenes.Find<AvatarInGameEquipper>()!.GetComponent<ISkeletonHost>()!.Skeleton!;
        var clothes = nell.Skin;
        OpenShop();
        GoToFish(LastPiece);
        Run.Tap("Play");
        Run.Tap("GenericConfirmation/Yes");
        Swipe(3);
        Run.AwaitScene("GlobalStore");
        Assert.Contains(Wings, Worn);
        Run.Wait(1);
        Assert.NotSame(clothes, nell.Skin);
        // The collection is complete after its one piece, so its stall must leave the shop at once
        // and stay away after a restart.
        Run.Until(() => FindOffer(LastPiece) is null, what: "a shop without that collection");
        Run.Wait(2);
        Picture("shop-without-collection");

        Run.Restart();
        Run.StartInTown();
        OpenShop();
        Assert.Null(FindOffer(LastPiece));
    }

    [Fact]
    public void A_free_roll_is_offered_in_the_shop_until_it_is_used()
    {
        const int regattaOffer = 3601;
        Options = Options with { Player = "diner" };
        Run.StartInTown();
        var button = Runtime.Scenes.Find<AvatarMapButtonEnabler>()!;
        // The picture on the button in town and the text in the shop both announce the free roll,
        // and both must go once it is used.
        Assert.True(button.m_FreeCollectionsImage.SceneObject.IsActive);
        OpenShop();
        Assert.Contains("Play for free", Run.Texts());
        GoToFish(regattaOffer);
        Run.Tap("Free play");
        Swipe(3);
        Run.Await("Again");
        Run.Press(Key.Escape);
        Run.AwaitScene("GlobalStore");
        Run.Wait(1);
        Picture("shop-used-roll");
        Assert.DoesNotContain("Play for free", Run.Texts());
        Assert.False(button.m_FreeCollectionsImage.SceneObject.IsActive);
    }

    /// <summary>
    /// Searches only the scene on top, so the shop must be there. Slots without a package never
    /// match, and the result is null when no stall sells it.
    /// </summary>
    private static StoreOfferSlot? FindOffer(int package) => SceneManager.Instance.GetTopLoadedScene()!
        .FindAll<StoreOfferSlot>()
        .Find(offer => offer.Package?.id == package);

    /// <summary>Chooses the apron in the closet, gets it in the shop, and comes back.</summary>
    /// <param name="others">Clothes that come with it.</param>
    private void BuyApronInShop(params ReadOnlySpan<int> others)
    {
        Run.Tap($"avatar_item_{PizzaApron}_button");
        Run.Tap("To the shop");
        Run.AwaitScene("GlobalStore");
        // Adds the clothes to his belongings directly instead of paying, while the shop is open.
        // The closet must notice the change on return, which the missing shop button confirms.
        foreach (var item in (ReadOnlySpan<int>)[PizzaApron, .. others])
            AvatarDataUtils.AddOwnedAvatarItem(item);
        Run.Press(Key.Escape);
        Run.AwaitScene("AvatarUI");
        Run.Wait(0.5);
        Assert.False(Run.Sees("To the shop"));
    }

    /// <summary>
    /// Sends the request without touching the screen and returns once the item is owned, so that
    /// the next line of a test can rely on it. The tests that use it set IsDeveloper.
    /// </summary>
    private void Buy(int item)
    {
        AvatarHttpController.Instance.IssueClosetItemPurchaseRequest(item, null);
        Run.Until(() => AvatarDataUtils.IsAvatarItemOwned(item));
    }

    /// <summary>Scrolls to the stall that sells the package, and opens it.</summary>
    private void GoToFish(int package)
    {
        var play = FindOffer(package)!.PurchaseButton!.SceneObject;
        // Drags to the left, 400 units at a time, until the button is at least 100 units inside
        // the right edge of the safe area. The pause lets the scrolling come to rest, since the
        // position is read again for the next round and the tap.
        while (play.Transform.Position.X > Run.Host.Display.SafeArea.Max.X - 100)
        {
            Run.Drag(new Vector2(1000, 500), new Vector2(600, 500));
            Run.Wait(3);
        }
        Run.Tap(play);
        Run.AwaitScene("CollectionsPinataScene");
        Run.Wait(1);
    }

    private void OpenShop()
    {
        Run.Tap("Shop/icon-shop");
        // Waits for the state of the manager, because the scene can be there before the shop has
        // finished opening.
        Run.Until(() => GlobalStoreManager.Instance.GlobalStoreState == GlobalStoreManager.StoreState.Open);
        Run.Wait(2);
    }

    private void Open(string player = "diner")
    {
        // Replaces only the player; a trial, a time or developer rights set earlier remain. The
        // game starts on the next line, after which Options set by a test would come too late.
        Options = Options with { Player = player };
        Run.StartInTown();
        Run.TapInDock("Closet/icon-closet");
        Run.AwaitScene("AvatarUI");
        Run.Wait(1.5);
        // The closet opens at its surprises while one is free.
        Run.Await("collection_card_3001");
        Run.Tap("clothingTab");
    }

    private void OpenFish(int collection = Regatta, bool isFree = true)
    {
        Open();
        OpenFishFromCloset(collection, isFree);
    }

    private void OpenFishFromCloset(int collection, bool isFree)
    {
        Run.Tap("collectionsTab");
        if (collection != Regatta)
        {
            // Its card is below the first one.
            Run.Wheel(Run.PlaceOf(Run.Await($"collection_card_{Regatta}")), -9);
            Run.Wait(1);
        }
        // Gives names such as collection_free_button_3001 or collection_play_button_3901, so
        // isFree must match the button that the card shows.
        Run.Tap($"collection_{(isFree ? "free" : "play")}_button_{collection}");
        Run.AwaitScene("CollectionsPinataScene");
        Run.Wait(1);
    }

    private void Swipe(int times)
    {
        Run.Await("Hint");
        for (var i = 0; i < times; i++)
        {
            // Finds the fish anew for each hit, then drags from 260 units left of it to 200 right
            // of it in a fifth of a second, so the stroke goes all the way across.
            var fish = Run.PlaceOf(Run.Await("Fish"));
            Run.Drag(fish - new Vector2(260, 0), fish + new Vector2(200, 0), 0.2);
            Run.Wait(1);
            Picture($"fish-hit-{i + 1}");
        }
    }
}
