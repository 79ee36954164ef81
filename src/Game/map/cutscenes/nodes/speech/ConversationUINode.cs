namespace Marrowick.Game;

/// <summary>Plays a conversation in town.</summary>
public sealed class ConversationUINode : BaseNode
{
    /// <summary>Name or id.</summary>
    public NodeParam conversationNameParam = new(BindingType.ConversationName);

    /// <summary>Wipe from a covered screen at the start of the conversation.</summary>
    public IntroWipe introWipe;

    /// <summary>Wipe that covers the screen at the end.</summary>
    public OutroWipe outroWipe;

    /// <summary>Text id, or the text itself. Shown once the screen is covered.</summary>
    public NodeParam outroWipeTextParam = new(BindingType.String);
    public bool pauseAudioPlayers;

    public enum IntroWipe
    {
        None = 0,
        Clear_Radial360_CW = 1,
    }

    public enum OutroWipe
    {
        None = 0,
        Fill_Radial360_CW = 1,
    }

    public override string WindowTitle => $"Show Conversation: {conversationNameParam}";

    public override RuntimeBaseNode CreateRuntimeNode() => new RuntimeConversationUINode(this);
}
