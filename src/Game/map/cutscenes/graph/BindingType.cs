namespace Marrowick.Game;

/// <summary>What a <see cref="BindingValue"/> holds.</summary>
public enum BindingType
{
    None,
    String,
    Int,
    Bool,
    GameObject,
    Float,
    Vector2,
    Vector3,

    /// <summary>Where the camera looks, and half of the height that it sees.</summary>
    CameraParams,
    ConversationName,
    MapGroup,
    MapState,
    Vector2Int,
    Vector3Int,

    /// <summary>Without the upper end.</summary>
    RandIntRange,
    RandFloatRange,
    AudioEventInstance,
    FMODEventRef,
    MusicState,
    EventHandler,
}
