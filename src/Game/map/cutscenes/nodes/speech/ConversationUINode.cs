namespace Marrowick.Game;

/// <summary>Lets people talk to each other in front of the town.</summary>
public sealed class ConversationUINode : BaseNode
{
    /// <summary>By its name or its id.</summary>
    public NodeParam conversationNameParam = new(BindingType.ConversationName);

    /// <summary>The screen is closed when the conversation begins.</summary>
    public IntroWipe introWipe;

    /// <summary>The screen closes at its end.</summary>
    public OutroWipe outroWipe;

    /// <summary>Seen once it is closed: a text by its id, or as it is.</summary>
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
