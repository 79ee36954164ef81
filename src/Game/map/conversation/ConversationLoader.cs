/*
 * Gets the configuration if needed, looks up a conversation and loads its background, its user
 * interface and the speakers' figures. The caller keeps calling DoLoadingStages, which moves the
 * stage forward, while asset callbacks store results and count them. Done does not mean success:
 * Cancel ends there too, and a part that failed to load can be null. Finished objects are
 * inactive, and the caller takes them over, places them and activates them.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Loads everything that a conversation needs. The caller steps the loader until it is done.</summary>
public sealed class ConversationLoader
{
    /// <summary>Variable with the conversation's id, for reports about skipped conversations.</summary>
    public const string kLoadedVar = "conversation_loaded";

    private const string kBundle = "bundle_conversation_ui";

    public static readonly AssetPath kDefaultUiPrefab = new(kBundle, "StandardConversationUI");
    public static readonly AssetPath kDefaultBgPrefab = new(kBundle, "StandardConversationBG");
    public static readonly AssetPath kPlayerAvatarPrefab = new(kBundle, "ConversationPlayerAvatar");

    private readonly int m_ConversationId;
    private readonly StaticConfigHttpController m_ConfigHttpController = StaticConfigHttpController.Instance;
    private readonly StaticConfigController m_ConfigController = StaticConfigController.Instance;
    private readonly AssetLoader m_AssetLoader = DLCController.Instance.AssetLoader;
    private bool m_IsCancelled;
    private LoadingStage m_LoadingStage;
    /// <summary>
    /// Background and interface count as two, plus one per speaker with a valid path. Three
    /// speakers, one of them without a figure, give 2 + 2 = 4.
    /// </summary>
    private int m_NumAssetsToLoad;
    private int m_NumAssetsLoaded;

    public ConversationLoader(int conversationId)
    {
        m_ConversationId = conversationId;
        EntityAssetPoolerUtils.Setup();
        VeskaAnalyticsManager.Instance.SetPassthroughVar(kLoadedVar, $"conversation_{conversationId}");
    }

    /// <summary>Loads a conversation that is not in the configuration.</summary>
    public ConversationLoader(Conversation conversation) : this(conversation.id) =>
        LoadedConversationCfg = conversation;

    public enum LoadingStage
    {
        NotStarted = 0,
        Config = 1,
        Assets = 2,
        Done = 3,
    }

    /// <summary>
    /// Also true after Cancel, so check the results before using them.
    /// </summary>
    public bool IsDone => m_LoadingStage == LoadingStage.Done;

    /// <summary>Null when the conversation cannot be shown.</summary>
    public Conversation? LoadedConversationCfg { get; private set; }

    public SceneObject? LoadedBg { get; private set; }

    public SceneObject? LoadedUi { get; private set; }

    /// <summary>One entry per speaker; null for speakers without a figure.</summary>
    public SceneObject?[] LoadedSpeakers { get; private set; } = [];

    /// <summary>
    /// Call this repeatedly until IsDone. If the configuration is already there, the first call
    /// goes straight on to requesting assets; the step to Done needs a further call.
    /// </summary>
    public void DoLoadingStages()
    {
        switch (m_LoadingStage)
        {
            case LoadingStage.NotStarted:
                m_LoadingStage = LoadingStage.Config;
                // While the request runs, FindConversation returns without a result and the Config
                // stage tries again on later calls.
                if (!SessionManager.Instance.IsConfigLoaded)
                    m_ConfigHttpController.RequestConfig();
                FindConversation();
                break;
            case LoadingStage.Config:
                FindConversation();
                break;
            // The second condition ends the wait when the asset loader has nothing left in
            // progress, even if some callbacks were not counted.
            case LoadingStage.Assets when m_NumAssetsLoaded >= m_NumAssetsToLoad || m_AssetLoader.NumAssetsLoading == 0:
                m_LoadingStage = LoadingStage.Done;
                break;
        }
    }

    /// <summary>
    /// Destroys the loaded objects, so a caller that has taken them over must let go of the loader
    /// and not cancel it afterwards.
    /// </summary>
    public void Cancel()
    {
        // Requests already sent are not stopped; their callbacks read this flag and discard what
        // arrives.
        m_IsCancelled = true;
        m_LoadingStage = LoadingStage.Done;
        LoadedConversationCfg = null;
        GameObjectUtils.SafeDestroy(LoadedUi);
        GameObjectUtils.SafeDestroy(LoadedBg);
        (LoadedUi, LoadedBg) = (null, null);
        Array.ForEach(LoadedSpeakers, GameObjectUtils.SafeDestroy);
        LoadedSpeakers = [];
    }

    /// <returns>Invalid for speakers without a figure.</returns>
    public static AssetPath GetPrefabPathForSpeaker(ConversationSpeaker speaker)
    {
        // An override wins even for the player. After it come the player's avatar and then the
        // character's current asset for the requested skin.
        if (AssetInfo.IsValid(speaker.overridePrefab))
            return speaker.overridePrefab!.Path;
        if (speaker.IsPlayer())
            return kPlayerAvatarPrefab;
        return speaker.character is { } character
            && CharacterDataUtils.GetCurrentAssetForCharacter(
                PlayerDataController.Instance.GetCharacterData(character.id), character, speaker.skinId, "default")
                is { } asset ? asset.Path : default;
    }

    private void FindConversation()
    {
        if (m_ConfigHttpController.IsConfigRequestInProgress)
            return;
        // A conversation passed to the constructor is kept and not looked up, though it still
        // waits for a running configuration request.
        if (LoadedConversationCfg is null)
        {
            if (m_ConfigController.Config is not { } config)
            {
                DebugUtils.LogError(
                    "ConversationLoader: Failed to load the overall static config containing conversations!");
                // Failure reaches the caller this way: the stage becomes Done and the conversation
                // stays null.
                Cancel();
                return;
            }
            LoadedConversationCfg = config.conversations.GetValueOrDefault(m_ConversationId);
            if (LoadedConversationCfg is null)
            {
                DebugUtils.LogError(
                    "ConversationLoader: Failed to load conversation with id '" + m_ConversationId + "'!");
                Cancel();
                return;
            }
        }
        LoadAssets(LoadedConversationCfg);
    }

    private void LoadAssets(Conversation conversation)
    {
        m_LoadingStage = LoadingStage.Assets;
        LoadPart(conversation.GetBgOverridePrefabPath(), kDefaultBgPrefab, bg => LoadedBg = bg);
        LoadPart(conversation.GetUiOverridePrefabPath(), kDefaultUiPrefab, ui => LoadedUi = ui);
        // Sized before the requests, because callbacks write into it by speaker index. Entries
        // without a figure stay null, so the indices keep matching the conversation's speakers.
        LoadedSpeakers = new SceneObject?[conversation.speakers.Length];
        for (var i = 0; i < LoadedSpeakers.Length; i++)
        {
            // Copied for each pass, since the callback runs later and would otherwise see the loop
            // variable's final value.
            var (place, speaker) = (i, conversation.speakers[i]);
            var path = GetPrefabPathForSpeaker(speaker);
            if (!path.IsValid)
                continue;
            m_NumAssetsToLoad++;
            m_AssetLoader.LoadAsync<SceneObject>(path, (_, template) =>
            {
                // Unlike in LoadPart, the result was not requested as an instance, so there is
                // nothing to destroy.
                if (m_IsCancelled)
                    return;
                m_NumAssetsLoaded++;
                if (template != null)
                    LoadedSpeakers[place] = MakeFigure(template, speaker.IsPlayer());
            });
        }
    }

    /// <summary>
    /// Requests the conversation's own prefab, or the usual one if it names none that is valid, and
    /// hands the inactive instance to keep.
    /// </summary>
    private void LoadPart(AssetInfo? own, AssetPath usual, Action<SceneObject?> keep)
    {
        m_NumAssetsToLoad++;
        var path = AssetInfo.IsValid(own) ? own!.Path : usual;
        m_AssetLoader.LoadAsync<SceneObject>(
            path,
            (_, part) =>
            {
                if (m_IsCancelled)
                {
                    // The instance was created for this loader and nobody else will take it after
                    // a cancel.
                    GameObjectUtils.SafeDestroy(part);
                    return;
                }
                m_NumAssetsLoaded++;
                keep(part);
                GameObjectUtils.LazySetActive(part, false);
            },
            instantiateIfPrefab: true);
    }

    /// <summary>Creates the speaker from the template's figure. The template's other parts are not used.</summary>
    private static SceneObject? MakeFigure(SceneObject template, bool isPlayer)
    {
        if (FindFigure(template) is not var (data, skin, place))
        {
            DebugUtils.LogError(
                "No 'SkeletonAnimation' or 'SkeletonGraphic' found in loaded character prefab! "
                + "Character will not display because of this.");
            return null;
        }
        // A component without skeleton data also gives no figure, but without a report.
        if (data == null)
            return null;
        // Data, skin and extra components are set while the object is an inactive draft, so they
        // are in place when Enter and Initialise run.
        var draft = SceneObject.Draft("Speaker Animation", null, new Transform());
        draft.IsActive = false;
        draft.Transform.LocalPosition = place;
        var figure = draft.AddComponent<SkeletonAnimation>();
        (figure.Data, figure.InitialSkin) = (data, skin);
        // This depends on the speaker and not on the prefab, so a player with an override prefab
        // gets the equipment components too.
        if (isPlayer)
        {
            draft.AddComponent<AvatarEquipsComponent>();
            draft.AddComponent<AvatarInGameEquipper>();
        }
        draft.Enter();
        figure.Initialise(overwrite: false);
        return draft;
    }

    /// <summary>
    /// Prefers a SkeletonAnimation and falls back to a SkeletonGraphic, searching inactive objects
    /// as well. Null means that neither exists.
    /// </summary>
    private static (SkeletonData? Data, string Skin, Vector3 Place)? FindFigure(SceneObject template)
    {
        var figure = template.FindBelow<SkeletonAnimation>(withInactive: true);
        if (figure != null)
            return (figure.Data, figure.InitialSkin, figure.Transform.LocalPosition);
        var graphic = template.FindBelow<SkeletonGraphic>(withInactive: true);
        return graphic != null ? (graphic.Data, graphic.InitialSkin, graphic.Transform.LocalPosition) : null;
    }
}
