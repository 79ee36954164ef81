/*
 * Checks the life of a conversation card from intro to removal. MakeCard builds a card whose
 * animator has an intro and an outro clip, and each clip calls the card back at its end, which
 * moves its state on. The tests dismiss the card during the intro, step through the frames and
 * read the state, while m_Asked collects the sounds requested from AudioManager.
 */
using Marrowick.Engine;
using State = Marrowick.Game.ConversationUIToaster.State;

namespace Marrowick.Game.Tests;

/// <summary>Tests a card that slides in for 0.4 seconds and out for 0.3.</summary>
public sealed class ConversationUIToasterTests : GameTest
{
    /// <summary>
    /// In the order in which the card has to ask for them.
    /// </summary>
    private static readonly string[] s_Sounds =
        ["event:/sfx/map/common_ui/new_task_slideout", "event:/sfx/quest_stingers/new_quest_vocal"];

    private readonly List<string> m_Asked = [];

    public ConversationUIToasterTests()
    {
        TestSounds.Load(s_Sounds);
        AudioManager.Instance.Asked += m_Asked.Add;
    }

    [Fact]
    public void A_card_can_be_read_before_it_goes()
    {
        var sprite = SpriteUtils.Create(new Texture(2, 2, new PackedColour[4]));
        // Stored under the path given to Populate, so the icon is there without loading a bundle.
        AssetPooler.Instance.Sprites.Set("bundle_base", "pie", sprite);
        var card = MakeCard(1.25f);
        card.Populate(new AssetPath("bundle_base", "pie"), "New task", "Bake a pie");
        Step();
        Assert.Equal(
            (sprite, "New task", "Bake a pie"),
            (card.m_Icon.NewImageSlot!.Sprite, card.m_Title.Text, card.m_Description.Text));
        Assert.Equal(State.INTRO, card.CurrentState);

        // Dismissed during the intro, the card waits until its minimum time of 1.25 seconds is
        // over. It is still fully showing after 30 more frames and on its way out after another
        // 10.
        card.Dismiss();
        Step(30);
        Assert.Equal(State.FULLY_SHOWING, card.CurrentState);
        Step(10);
        Assert.Equal(State.OUTRO, card.CurrentState);
        Step(15);
        // The object is destroyed by now and compares equal to null, but the reference can still
        // be read for its last state.
        Assert.Equal((State.DONE, true), (card.CurrentState, card == null));
        Assert.Equal(s_Sounds, m_Asked);
    }

    [Fact]
    public void A_card_that_has_to_go_at_once_comes_without_a_sound()
    {
        // With no minimum time the intro still plays to its end; the outro then follows without a
        // stay, and no sound is requested.
        var card = MakeCard(0);
        card.Dismiss();
        Step(5);
        Assert.Equal(State.INTRO, card.CurrentState);
        Step(11);
        Assert.Equal(State.OUTRO, card.CurrentState);
        Step(15);
        Assert.True(card == null);
        Assert.Empty(m_Asked);
    }

    private static ConversationUIToaster MakeCard(float minDisplayTime)
    {
        var draft = SceneObject.Draft("Card", null, new CanvasTransform());
        var card = draft.AddComponent<ConversationUIToaster>();
        card.m_MinDisplayTime = minDisplayTime;
        card.m_Icon = draft.AddComponent<AsyncImageLAF>();
        card.m_Icon.m_NewImageSlot = AddPart<Image>("Icon");
        (card.m_Title, card.m_Description) = (AddPart<Label>("Title"), AddPart<Label>("Description"));
        card.m_Animator = draft.AddComponent<Animator>();
        // The clips call back after 400 and 300 milliseconds. The flag "Outro" leads to the second
        // one, so the card's code and these names must agree.
        card.m_Animator.Data = new AnimatorData()
            .AddState("In", new ClipDraft(draft).Call(400, card, c => c.OnIntroAnimComplete).Finish())
            .AddState("Out", new ClipDraft(draft).Call(300, card, c => c.OnOutroAnimComplete).Finish())
            .OnFlag("Outro", true, "Out");
        // The draft serves as a template: tests get the card of a copy.
        return draft.Copy().GetComponent<ConversationUIToaster>()!;

        T AddPart<T>(string name) where T : Component, new() =>
            SceneObject.Draft(name, draft, new CanvasTransform()).AddComponent<T>();
    }
}
