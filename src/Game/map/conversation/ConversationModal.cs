/*
 * Owns a conversation from the load request to its end. The load methods clear the old state and
 * take a first loading step; Frame continues until the loader is done, and FinishLoading then
 * places the parts and starts the intro. From there the buttons drive the lines until
 * EndConversation. The loader is held only while it may still own loaded objects, and the success
 * flag keeps the intro and outro from running before everything is placed.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Conversation in town. The caller sets the conversation and can pause it for its own effects.</summary>
public sealed partial class ConversationModal : Component
{
    private const int kNoConversation = -1;
    private const int kNoSlot = -1;

    [Authored] internal SceneObject m_BGRoot;
    [Authored] internal SceneObject m_UIRoot;
    [Authored] internal Canvas m_LoadingWheelCanvas;
    [Authored] internal AlphaNotchLoadingWheel m_LoadingWheel;

    /// <summary>
    /// Slot index for each speaker index, with −1 for a speaker who got no slot.
    /// </summary>
    private int[] m_SpeakerSlotIndices = [];
    private ConversationLoader? m_Loader;
    private bool m_IsLoading;
    private bool m_LoadedSuccessfully;
    private ConversationBG? m_ConversationBG;
    private ConversationUI? m_ConversationUI;

    public static ConversationModal? CurrentInstance
    {
        get => GameState.Of<Shared>().CurrentInstance;
        private set => GameState.Of<Shared>().CurrentInstance = value;
    }

    /// <summary>
    /// Called before the speakers appear. The conversation continues when the passed action is called.
    /// </summary>
    public Action<Action>? OnBackgroundShown { get; set; }

    /// <summary>Called when all speakers have left. The conversation ends when the passed action is called.</summary>
    public Action<Action>? OnBackgroundAboutToClear { get; set; }

    /// <summary>Called at the end. When null, the player returns to the town.</summary>
    public Action? OnConversationEnded { get; set; }

    /// <summary>Called when the player skips the conversation.</summary>
    public Action? OnSkipped { get; set; }

    /// <summary>−1 for none.</summary>
    public int ConversationId { get; private set; } = kNoConversation;

    public int DialogPieceIndex { get; private set; }

    public Conversation? ConversationCfg { get; private set; }

    /// <summary>
    /// Empty without a background, so callers can loop over it or index it with a range check and
    /// need no null test.
    /// </summary>
    private ConversationSpeakerSlot[] Slots => m_ConversationBG == null ? [] : m_ConversationBG.SpeakerSlots;

    /// <summary>Loads a conversation. Does nothing if it is already shown. Ids below 1 clear the current one.</summary>
    public void LoadConversationWithId(int conversationId)
    {
        // Ids such as 0 and −5 both become −1, so the comparison below also catches a request to
        // clear when nothing is loaded.
        if (conversationId < 1)
            conversationId = kNoConversation;
        if (conversationId == ConversationId)
            return;
        // Must come before the new id is stored, as clearing resets it.
        ClearConversation();
        ConversationId = conversationId;
        if (conversationId != kNoConversation)
            Load(new ConversationLoader(conversationId));
    }

    /// <summary>
    /// Unlike loading by id, this starts again even if the same conversation is already shown.
    /// </summary>
    public void LoadConversation(Conversation conversation)
    {
        ClearConversation();
        ConversationId = conversation.id;
        Load(new ConversationLoader(conversation));
    }

    public void ClearConversation()
    {
        StopLoopingSound();
        ConversationId = kNoConversation;
        DialogPieceIndex = 0;
        m_BGRoot.DetachAndDestroyChildren();
        m_UIRoot.DetachAndDestroyChildren();
        (ConversationCfg, m_SpeakerSlotIndices, m_ConversationBG, m_ConversationUI) = (null, [], null, null);
        // Destroys parts that were loaded but not yet placed. After a successful load the field is
        // null, and the placed parts go with the children of the two roots above.
        m_Loader?.Cancel();
        (m_Loader, m_IsLoading, m_LoadedSuccessfully) = (null, false, false);
    }

    public void EndConversation()
    {
        // Done before the callback, so a conversation that the callback loads is not wiped
        // afterwards.
        ClearConversation();
        if (OnConversationEnded is { } onEnded)
        {
            InvokeUtils.ProtectedInvoke(onEnded);
            return;
        }
        SceneManager.Instance.ChangeScene(ScenePaths.kMap);
        MusicManager.Instance.PlayMusicState(MusicManager.MusicState.MapMellow);
    }

    protected override void Created()
    {
        CurrentInstance = this;
        ShowLoadingWheel(false);
    }

    protected override void Destroyed()
    {
        StopLoopingSound();
        m_Loader?.Cancel();
        // Another modal may have registered itself in the meantime, and its entry must stay.
        if (ReferenceEquals(CurrentInstance, this))
            CurrentInstance = null;
    }

    protected override void Frame()
    {
        if (!m_IsLoading || m_Loader is not { } loader)
            return;
        // The loader may already be done from the step in Load, or become done here; either way
        // loading finishes in this same frame.
        if (!loader.IsDone)
            loader.DoLoadingStages();
        if (loader.IsDone)
            FinishLoading(loader);
    }

    private void Load(ConversationLoader loader)
    {
        (m_Loader, m_IsLoading) = (loader, true);
        ShowLoadingWheel(true);
        m_LoadingWheel.StartFadeIn();
        // Even if this step fails at once, the end is handled by the next Frame and not inside the
        // caller's load call.
        loader.DoLoadingStages();
    }

    private void ShowLoadingWheel(bool isShown) =>
        GameObjectUtils.LazySetActive(m_LoadingWheelCanvas.SceneObject, isShown);

    private void FinishLoading(ConversationLoader loader)
    {
        ShowLoadingWheel(false);
        m_IsLoading = false;
        // Background and interface are required, while a missing speaker is tolerated. The loader
        // is still held here, so EndConversation makes it destroy whatever did arrive.
        if (loader.LoadedConversationCfg is not { } conversation || loader.LoadedBg == null || loader.LoadedUi == null)
        {
            EndConversation();
            return;
        }
        ConversationCfg = conversation;
        m_ConversationBG = Place(loader.LoadedBg, m_BGRoot).GetComponent<ConversationBG>();
        m_ConversationUI = Place(loader.LoadedUi, m_UIRoot).GetComponent<ConversationUI>();
        if (m_ConversationUI != null)
        {
            m_ConversationUI.OnNextPressed = HandleNextButtonPressed;
            m_ConversationUI.OnSkipPressed = HandleSkipButtonPressed;
        }
        // Needs the background in place, because the slots come from it.
        PlaceSpeakers(conversation, loader.LoadedSpeakers);
        (m_Loader, m_LoadedSuccessfully) = (null, true);
        // BeginIntro returns at once unless the success flag is set, so the assignment above has
        // to come first.
        BeginIntro();
        // Sets the first line's text and speaker before StartPiece runs, so the interface does not
        // come in with old or empty content.
        ShowCurrentPiece();
        SceneManager.Instance.SortCanvases();
    }

    /// <summary>
    /// Without keepWorld the reset values count relative to the root, so the part sits exactly on
    /// it. Loaded parts arrive inactive and are switched on last.
    /// </summary>
    private static SceneObject Place(SceneObject part, SceneObject root)
    {
        (part.Transform.LocalPosition, part.Transform.LocalAngles, part.Transform.LocalScale) =
            (Vector3.Zero, Vector3.Zero, Vector3.One);
        part.SetParent(root, keepWorld: false);
        part.IsActive = true;
        return part;
    }

    private void PlaceSpeakers(Conversation conversation, SceneObject?[] figures)
    {
        // Stored before the loop, because SlotOf reads it.
        m_SpeakerSlotIndices = ComputeSpeakerSlotIndexes(conversation.speakers, Slots.Length);
        foreach (var (i, figure) in figures.Index())
        {
            if (figure == null)
                continue;
            var slot = SlotOf(i);
            if (slot == null)
            {
                // There are more speakers than slots; the figure has no other owner, so it is
                // removed here.
                figure.Destroy();
                continue;
            }
            // The controller gets its skeleton while the figure is still inactive, and before the
            // slot is asked to play the start animations.
            var controller = figure.AddComponent<ConversationSpineAnimController>();
            controller.SkeletonAnimation = figure.GetComponent<SkeletonAnimation>();
            figure.IsActive = true;
            slot.SetSpeaker(figure);
            if (!conversation.speakers[i].startAnimList.IsEmpty())
                slot.PlayAnimList(conversation.speakers[i].startAnimList);
            figure.Layer = slot.SceneObject.Layer;
            slot.m_SortOrderSpecifier.ForceSortUpdate();
        }
    }

    /// <summary>Assigns each speaker the preferred slot if it is free, otherwise the first free one.</summary>
    private static int[] ComputeSpeakerSlotIndexes(ConversationSpeaker[] speakers, int slotCount)
    {
        var free = Enumerable.Range(0, slotCount).ToList();
        // Remove fails for a slot that is taken or does not exist, so the earlier speaker keeps a
        // disputed slot. With three slots and preferences 1, 1, 0 this gives 1, −1, 0, and the
        // loop below then fills in 2 for the second speaker.
        var slots = Array.ConvertAll(
            speakers, speaker => free.Remove(speaker.speakerSlotIndex) ? speaker.speakerSlotIndex : kNoSlot);
        // Stops when the slots run out; remaining speakers keep −1.
        for (var i = 0; i < slots.Length && free.Count > 0; i++)
        {
            if (slots[i] != kNoSlot)
                continue;
            slots[i] = free[0];
            free.RemoveAt(0);
        }
        return slots;
    }

    /// <summary>
    /// Null for an unknown speaker and also for the slot index −1, since ElementAtOrDefault returns
    /// the default outside the range.
    /// </summary>
    private ConversationSpeakerSlot? SlotOf(int speakerIndex) =>
        speakerIndex >= 0 && speakerIndex < m_SpeakerSlotIndices.Length
            ? Slots.ElementAtOrDefault(m_SpeakerSlotIndices[speakerIndex]) : null;

    private sealed class Shared
    {
        public ConversationModal? CurrentInstance { get; set; }
    }
}
