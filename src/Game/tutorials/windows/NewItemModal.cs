/*
 * Fills an introduction window from the text parameters of a tutorial step and guards its closing.
 * Populate tells from the keys whether a dish or guests are shown, TryFill passes the parameters
 * to the Fill methods, and a step that cannot be shown is dismissed at once. The close button is
 * ignored until OnIntroAnimationFinished; then it plays the outro. Dismiss pops the scene and
 * brings the next introduction, or posts the event that there is none left. Rows without content
 * are cut out of the panel and nothing puts them back, so Populate expects a freshly loaded
 * window.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Introduces a new dish, with its source and fans, or new guests, with their favourites. The banner before the shift
/// waits until it is closed.
/// </summary>
public sealed class NewItemModal : TutorialSceneModal
{
    // Parameters of the step.
    public const string s_TitleKey = "title";
    public const string s_SupplyIdKey = "supplyId";

    /// <summary>Id of another new dish of the same station, shown beside the first one instead of its levels.</summary>
    public const string s_OtherSupplyIdKey = "otherSupplyId";

    public const string s_StationIdKey = "stationId";
    public const string s_StationBundleKey = "stationBundle";
    public const string s_StationPrefabKey = "stationPrefab";
    public const string s_StationImageKey = "stationImage";
    public const string s_ServeToCharacterId1Key = "serveToCharacterId1";
    public const string s_ServeToCharacterId2Key = "serveToCharacterId2";
    /// <summary>
    /// Optional for a dish. It replaces the built-in text for a station or a recipe, and it is
    /// required for the two pictures of FillSteps.
    /// </summary>
    public const string s_HowToStringKey = "howToString";
    public const string s_PartyIdKey = "partyId";

    /// <summary>Id of a single guest, used in place of a party. Companions are random in each shift.</summary>
    public const string s_CharacterIdKey = "characterId";

    /// <summary>Prefix that is followed by a number from 1 to <see cref="s_PartySupplyIdMax"/>.</summary>
    public const string s_PartySupplyIdKeyPrefix = "partySupplyId";
    public const int s_PartySupplyIdMax = 3;

    // Animator states. Each raises an event at its end.
    public const string FoodIntro = "food_intro";
    public const string FoodOutro = "food_outro";
    public const string CustomerIntro = "customer_intro";
    public const string CustomerOutro = "customer_outro";

    private const string Texts = "NewItemModal:";
    private const string Pose = "CinematicIdle";

    /// <summary>Maximum number of levels shown below the highest one.</summary>
    private const int MaxLowerLevels = 3;

    /// <summary>Shrinks by the rows that are not shown.</summary>
    [Authored] internal CanvasTransform m_Panel;

    [Authored] internal Label m_TitleLabel;
    [Authored] internal SceneObject m_NewItemParent;
    [Authored] internal Label m_ItemNameLabel;

    /// <summary>Highest level first.</summary>
    [Authored] internal NewItemSupplyView[] m_SupplyLevelViews = [];

    /// <summary>Says why several pictures are shown, and names the store once it has an upgrade for this dish.</summary>
    [Authored] internal Label m_LevelsText;

    [Authored] internal Label m_HowToLabel;
    [Authored] internal SceneObject m_StationPrefabParent;
    [Authored] internal Image m_StationImage;

    /// <summary>Shown for dishes made of two ingredients.</summary>
    [Authored] internal SceneObject m_CompositeRecipeParent;

    /// <summary>
    /// FillSteps and FillRecipe fill entries 0 and 1, so two views are needed.
    /// </summary>
    [Authored] internal NewItemSupplyView[] m_CompositeRecipeViews = [];
    [Authored] internal Label m_ServeToLabel;
    /// <summary>
    /// Guests are created inside these objects, but it is the parent of each that is shown or
    /// hidden.
    /// </summary>
    [Authored] internal SceneObject[] m_ServeToIcons = [];
    [Authored] internal SceneObject m_NewPartyParent;
    [Authored] internal Label m_PartyNameLabel;

    /// <summary>Shows how a single guest behaves.</summary>
    [Authored] internal Label m_GuestBioLabel;

    [Authored] internal SceneObject[] m_CharacterParents = [];
    [Authored] internal NewItemSupplyView[] m_PartySupplyViews = [];
    [Authored] internal Label m_PartyServeLabel;
    [Authored] internal Animator m_Animator;

    private bool m_IsSupply;
    private bool m_IsParty;
    /// <summary>
    /// True while an animation runs. It starts as true so that the window cannot be closed during
    /// the intro, and closing sets it again so that a second tap does not restart the outro.
    /// </summary>
    private bool m_Transitioning = true;

    private static StaticConfigController Config => StaticConfigController.Instance;

    private static StringManager Strings => StringManager.Instance;

    public override void Populate(IReadOnlyDictionary<string, string> tutorialParams)
    {
        m_TitleLabel.Text = Strings.GetString(StepParams.Text(tutorialParams, s_TitleKey) ?? Texts + "Title");
        // The mere presence of a key decides, whatever its value. If a step has both a dish and
        // guests, the dish wins in TryFill and in the choice of animation.
        m_IsSupply = tutorialParams.ContainsKey(s_SupplyIdKey);
        m_IsParty = tutorialParams.ContainsKey(s_PartyIdKey) || tutorialParams.ContainsKey(s_CharacterIdKey);
        SceneNodeView.SetActive(m_NewItemParent, m_IsSupply);
        SceneNodeView.SetActive(m_NewPartyParent, m_IsParty);
        if (!TryFill(tutorialParams))
        {
            // Nobody could close an empty window, and the shift waits for it.
            Dismiss();
            return;
        }
        m_Animator.Play(m_IsSupply ? FoodIntro : CustomerIntro);
    }

    public void OnIntroAnimationFinished() => m_Transitioning = false;

    public void OnCloseButtonClicked()
    {
        if (m_Transitioning)
            return;
        m_Transitioning = true;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        if (m_IsSupply || m_IsParty)
            m_Animator.Play(m_IsSupply ? FoodOutro : CustomerOutro);
        else
            Dismiss();
    }

    /// <summary>Makes way for the next new thing of this shift, if there is one.</summary>
    public void Dismiss()
    {
        // The next window is pushed from the callback of PopScene, after this one. The event is
        // posted only at the end of such a chain, so whoever waits for it waits through all
        // introductions.
        if (TutorialManager.Instance.TakeNextIntroduction() is { } next)
        {
            SceneManager.Instance.PopScene(
                SceneObject.Scene, true, _ => PushSceneTutorialStepSystem.HandlePushScene(next));
            return;
        }
        SceneManager.Instance.PopScene(SceneObject.Scene, true);
        NewItemModalDismissedEvent.Post();
    }

    /// <summary>
    /// An absent key falls back to id 0, and callers take a null result as a dish that was not
    /// given.
    /// </summary>
    private static Supply? FindSupply(IReadOnlyDictionary<string, string> stepParams, string key) =>
        Config.GetSupplyById(StepParams.Whole(stepParams, key, 0));

    /// <summary>Guests who behave differently in a venue have a text for it.</summary>
    private static string GetBio(Character guest)
    {
        // For guest 12 in venue 3 the key is "NewItemModal:Guest:12:3"; without such a text the
        // guest's general one is used.
        var here = $"{Texts}Guest:{guest.id}:{LevelSelectionController.Instance.GetSelectedVenueId()}";
        return Strings.GetString(Strings.HasString(here) ? here : guest.locIdBio);
    }

    private static void ShowCharacter(Character character, SceneObject place)
    {
        SceneNodeView.SetActive(place.Parent, true);
        CharacterAssetUtil.CreateCharacterGraphic(
            character, CharacterDataUtils.GetCurrentSkinIdForCharacter(character.id), place, Pose);
    }

    /// <summary>
    /// Returns false when the step names nothing that can be found, and Populate then closes the
    /// window. Parameters are tried in a fixed order: dish, single guest, party.
    /// </summary>
    private bool TryFill(IReadOnlyDictionary<string, string> stepParams)
    {
        if (m_IsSupply)
        {
            if (FindSupply(stepParams, s_SupplyIdKey) is not { } supply)
                return false;
            if (FindSupply(stepParams, s_OtherSupplyIdKey) is { } other)
                FillSupplies(supply, other);
            else
                FillSupply(supply);
            FillHowTo(supply, stepParams);
            FillServeTo(stepParams);
            return true;
        }
        if (!m_IsParty)
        {
            DebugUtils.LogError("NewItemModal must be configured with either a supplyId or a partyId");
            return false;
        }
        // A single guest goes before a party. If the id is absent or unknown, the party is tried
        // next.
        if (Config.GetCharacterById(StepParams.Whole(stepParams, s_CharacterIdKey, 0)) is { } guest)
        {
            FillPartyCharacters([guest]);
            m_GuestBioLabel.Text = GetBio(guest);
            // The bio sits in a row of its own, which is switched on here because a party has no
            // such text.
            m_GuestBioLabel.SceneObject.Parent!.IsActive = true;
            FillPartySupplies(stepParams);
            return true;
        }
        var id = StepParams.Whole(stepParams, s_PartyIdKey, 0);
        if (CustomerPartyUtils.GetPartyById(id)?.PartyData is not { } party)
        {
            DebugUtils.LogError(
                $"NewItemModal could not find party with id: {id} in the current level's customer deck! For 'new customer' "
                + "modal tutorials, the specified party must appear in the deck.");
            return false;
        }
        FillPartyCharacters([.. party.members.Select(static member => member.character)]);
        FillPartySupplies(stepParams);
        return true;
    }

    private void FillSupplies(Supply first, Supply second)
    {
        m_ItemNameLabel.Text = Strings.GetString(
            Texts + "CustomerGroupNames", [Strings.GetString(first.locIdName), Strings.GetString(second.locIdName)]);
        // The text explains several levels of one dish, which does not apply to two different
        // dishes.
        LeaveOutLevelsText();
        // From the right. The first view is larger.
        Supply?[] shown = [null, second, first];
        // View 0 gets null and is switched off; the dishes go to views 1 and 2. ElementAtOrDefault
        // gives null for further views, so they are switched off as well.
        foreach (var (i, view) in m_SupplyLevelViews.Index())
        {
            view.SceneObject.IsActive = shown.ElementAtOrDefault(i) is not null;
            if (shown.ElementAtOrDefault(i) is { } supply)
                view.Populate(supply, PlayerDataController.Instance.GetSupplyLevel(supply.id, Supply.FIRST_LEVEL));
        }
    }

    private void FillSupply(Supply supply)
    {
        m_ItemNameLabel.Text = Strings.GetString(supply.locIdName);
        var now = PlayerDataController.Instance.GetSupplyLevel(supply.id, Supply.FIRST_LEVEL);
        var count = supply.levels.Count;
        // Both are needed for the text that points to the store: an upgrade left to buy for this
        // dish, and a store that the player has already unlocked.
        var canImprove = VenueStoreUtils.FindNextToBuy(supply) is not null
            && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.VenueStore);
        m_LevelsText.Text = Strings.GetString(Texts + (canImprove ? "Levels" : "LevelsLater"));
        // At the highest level there is a single picture, and nothing about levels to explain.
        if (count <= now)
            LeaveOutLevelsText();
        // The highest level comes first, then up to MaxLowerLevels levels counted up from the
        // player's own, in falling order. With 5 levels and the player at 2 this gives 5, 4, 3, 2;
        // with 7 levels it gives 7, 4, 3, 2 and skips 5 and 6. At the top level the clamp gives 0
        // and the highest level stands alone; it also keeps Enumerable.Range from throwing on a
        // negative count.
        int[] levels = [count, .. Enumerable.Range(now, Math.Clamp(count - now, 0, MaxLowerLevels)).Reverse()];
        foreach (var (i, view) in m_SupplyLevelViews.Index())
        {
            view.SceneObject.IsActive = i < levels.Length;
            if (i < levels.Length && supply.levels.ContainsKey(levels[i]))
                view.Populate(supply, levels[i]);
        }
    }

    /// <summary>
    /// Picks one of three explanations, in this order: an ingredient and the station it goes to, a
    /// recipe of ingredients, or the station the dish comes from. The first two return early, so
    /// the station parameters are not read for them.
    /// </summary>
    private void FillHowTo(Supply supply, IReadOnlyDictionary<string, string> stepParams)
    {
        // Hidden first, as FillSteps and FillRecipe switch it on where they apply.
        SceneNodeView.SetActive(m_CompositeRecipeParent, false);
        // The pattern with two parts does not match null, so a dish for which SupplySteps finds
        // nothing goes on to the cases below.
        if (StepParams.Text(stepParams, s_HowToStringKey) is { } way && SupplySteps.Find(supply) is var (first, then))
        {
            FillSteps(first, then);
            m_HowToLabel.Text = Strings.GetString(way);
            return;
        }
        // Orders for a helper skip the recipe even if they have ingredients; they are explained by
        // their station.
        if (!supply.isHelperOrder && supply.composition.Length > 0)
        {
            // Pictures are shown for exactly two ingredients. The step's own text is set
            // afterwards, so that it replaces the one FillRecipe writes.
            if (supply.composition is [var part, var other])
                FillRecipe(Config.GetSupplyById(part), Config.GetSupplyById(other));
            if (StepParams.Text(stepParams, s_HowToStringKey) is { } howTo)
                m_HowToLabel.Text = Strings.GetString(howTo);
            return;
        }
        if (Config.GetStationById(StepParams.Whole(stepParams, s_StationIdKey, 0)) is { } station)
        {
            // The station's name is passed to the step's own text as well, so that text can
            // contain it.
            var text = StepParams.Text(stepParams, s_HowToStringKey)
                ?? Texts + (supply.isHelperOrder ? "SupplyCooksWith" : "SupplyGetFrom");
            m_HowToLabel.Text = Strings.GetString(text, [Strings.GetString(station.locIdName)]);
            // The store icon of the station's current level stands in when the step names no
            // bundle. ShowStation returns at once in that case, so the two do not both fill the
            // picture. The icon may arrive after this method has returned.
            if (!stepParams.ContainsKey(s_StationBundleKey)
                && PlayerDataController.Instance.GetCurrentStationLevelByStationId(station.id)?.storeIcon is { } icon)
                DLCController.Instance.AssetLoader.LoadImmediatelyOrAsync<Sprite>(icon.Path, (_, sprite) => Show(sprite));
        }
        ShowStation(stepParams);
    }

    private void Show(Sprite? stationPicture)
    {
        // A picture that could not be loaded leaves the image as it is.
        if (stationPicture == null)
            return;
        m_StationImage.Sprite = stationPicture;
        m_StationImage.SceneObject.IsActive = true;
    }

    /// <summary>Shows the same two pictures as the dish's order during the shift.</summary>
    private void FillSteps(Supply ingredient, Station station)
    {
        SceneNodeView.SetActive(m_CompositeRecipeParent, true);
        m_CompositeRecipeViews[0].Populate(
            ingredient, PlayerDataController.Instance.GetSupplyLevel(ingredient.id, Supply.FIRST_LEVEL));
        // The station's picture is handed to the second view by callback. Show is used rather than
        // Populate because a station has no plate and no level.
        SupplySteps.LoadPicture(station, m_CompositeRecipeViews[1].Show);
    }

    private void FillRecipe(Supply? first, Supply? second)
    {
        SceneNodeView.SetActive(m_CompositeRecipeParent, true);
        if (first is null || second is null)
            return;
        // Ingredients appear at their highest level here, unlike in FillSteps, which uses the
        // player's level.
        m_CompositeRecipeViews[0].Populate(first, SupplyUtils.GetMaxLevelForSupply(first.id));
        m_CompositeRecipeViews[1].Populate(second, SupplyUtils.GetMaxLevelForSupply(second.id));
        m_HowToLabel.Text = Strings.GetString(
            Texts + "CompositeSupplyMakeWith",
            [Strings.GetString(first.locIdName), Strings.GetString(second.locIdName)]);
    }

    /// <summary>
    /// Shows the station as a template or a picture. A name given as a picture may turn out to be a template.
    /// </summary>
    private void ShowStation(IReadOnlyDictionary<string, string> stepParams)
    {
        if (StepParams.Text(stepParams, s_StationBundleKey) is not { } bundle)
            return;
        var assets = DLCController.Instance.AssetLoader;
        var template = StepParams.Text(stepParams, s_StationPrefabKey);
        // A template goes before a picture. The picture's name is tried as a sprite first, and
        // only if there is none is it used as the name of a template in the same bundle.
        if (template is null && StepParams.Text(stepParams, s_StationImageKey) is { } picture)
        {
            var sprite = assets.LoadSpriteImmediately(new AssetPath(bundle, picture));
            Show(sprite);
            if (sprite != null)
                return;
            template = picture;
        }
        if (template is null)
            return;
        var station = assets.LoadImmediately<SceneObject>(
            new AssetPath(bundle, template), instantiateIfPrefab: true, failSilently: false);
        if (station == null)
            return;
        station.SetParent(m_StationPrefabParent, false);
        // The default is the zero vector: the station sits at the origin of its parent, whatever
        // position its template has.
        station.Transform.LocalPosition = default;
    }

    private void FillServeTo(IReadOnlyDictionary<string, string> stepParams)
    {
        string[] keys = [s_ServeToCharacterId1Key, s_ServeToCharacterId2Key];
        // OfType drops ids without a character, so the guests close up without gaps: if only the
        // second id is known, that guest takes the first icon.
        Character[] guests =
        [
            .. keys.Where(stepParams.ContainsKey)
                .Select(key => Config.GetCharacterById(StepParams.Whole(stepParams, key, 0)))
                .OfType<Character>(),
        ];
        // With more guests than icons the row is left untouched, rather than naming guests who
        // cannot be shown.
        if (guests.Length > m_ServeToIcons.Length)
            return;
        var serve = m_ServeToLabel.SceneObject.Parent!;
        serve.IsActive = guests.Length > 0;
        if (guests.Length == 0)
            LeaveOut(serve);
        foreach (var (i, icon) in m_ServeToIcons.Index())
        {
            SceneNodeView.SetActive(icon.Parent, i < guests.Length);
            if (i < guests.Length)
                ShowCharacter(guests[i], icon);
        }
        // A single guest is centred between the two places. With the parents at x 100 and 200 the
        // first moves to 150; the second is hidden by now, but its position still counts.
        if (guests.Length == 1 && m_ServeToIcons is [var first, var second, ..])
            first.Parent!.Transform.Position =
                (first.Parent.Transform.Position + second.Parent!.Transform.Position) / 2;
        string[] names = Array.ConvertAll(guests, static guest => Strings.GetString(guest.locIdName));
        m_ServeToLabel.Text = names.Length switch
        {
            2 => Strings.GetString(Texts + "ServeToTwo", names),
            1 => Strings.GetString(Texts + "ServeToOne", names),
            _ => "",
        };
    }

    /// <summary>
    /// Names are collected only for guests who get a place, so the title agrees with the pictures.
    /// </summary>
    private void FillPartyCharacters(Character?[] guests)
    {
        var names = new List<string>();
        foreach (var (i, place) in m_CharacterParents.Index())
        {
            SceneNodeView.SetActive(place.Parent, i < guests.Length);
            if (i >= guests.Length || guests[i] is not { } character)
                continue;
            names.Add(Strings.GetString(character.locIdName));
            ShowCharacter(character, place);
        }
        // One guest gives the bare name and two give a joined text; for any other number the title
        // stays empty.
        m_PartyNameLabel.Text = names switch
        {
            [var only] => only,
            [_, _] => Strings.GetString(Texts + "CustomerGroupNames", names),
            _ => "",
        };
    }

    private void FillPartySupplies(IReadOnlyDictionary<string, string> stepParams)
    {
        var names = new List<string>();
        var chapter = LevelSelectionController.Instance.SelectedChapter;
        for (var i = 0; i < Math.Min(s_PartySupplyIdMax, m_PartySupplyViews.Length); i++)
        {
            // Keys count from 1, so view 0 reads "partySupplyId1". A missing number leaves its
            // view hidden and does not end the loop.
            var id = StepParams.Whole(stepParams, $"{s_PartySupplyIdKeyPrefix}{i + 1}", 0);
            // The swap comes before the lookup, so that name, picture and level all belong to the
            // dish that replaces the other in this chapter.
            if (chapter is not null && LimitedTimeIdSwapUtils.GetActiveSwappedSupplyId(chapter, id) is > 0 and var swapped)
                id = swapped;
            var supply = Config.GetSupplyById(id);
            m_PartySupplyViews[i].SceneObject.IsActive = supply is not null;
            if (supply is null)
                continue;
            names.Add(Strings.GetString(supply.locIdName));
            m_PartySupplyViews[i].Populate(supply, PlayerDataController.Instance.GetSupplyLevel(id, Supply.FIRST_LEVEL));
        }
        if (names.Count > 0)
        {
            // The number of dishes found is part of the key: two dishes use
            // "NewItemModal:PartyLikes2". Texts are therefore needed for 1 up to
            // s_PartySupplyIdMax, and zero is handled below.
            m_PartyServeLabel.Text = Strings.GetString($"{Texts}PartyLikes{names.Count}", names);
            return;
        }
        LeaveOut(m_PartyServeLabel.SceneObject.Parent!);
    }

    /// <summary>
    /// The rows for how-to and guests are passed along because they have to close the gap. This
    /// runs before FillHowTo and FillServeTo, which may still leave out the guests' row after it
    /// has moved.
    /// </summary>
    private void LeaveOutLevelsText() => LeaveOut(
        m_LevelsText.SceneObject, m_HowToLabel.SceneObject.Parent!, m_ServeToLabel.SceneObject.Parent!);

    /// <summary>Hides a row, and moves up those below it.</summary>
    private void LeaveOut(SceneObject row, params ReadOnlySpan<SceneObject> below)
    {
        row.IsActive = false;
        var height = new Vector2(0, ((CanvasTransform)row.Transform).Size.Y);
        // For a row 80 high, a panel of 600 becomes 520 and each row below moves up by 80; widths
        // stay as they are. Nothing checks whether the row was already hidden, so leaving out the
        // same row twice would shrink the panel twice.
        m_Panel.Size -= height;
        foreach (var next in below)
            ((CanvasTransform)next.Transform).AnchoredPosition += height;
    }
}
