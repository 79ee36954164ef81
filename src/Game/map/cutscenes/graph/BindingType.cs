namespace Marrowick.Game;

/// <summary>Type of a <see cref="BindingValue"/>.</summary>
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

    /// <summary>Position and half the visible height.</summary>
    CameraParams,
    ConversationName,
    MapGroup,
    MapState,
    Vector2Int,
    Vector3Int,

    /// <summary>The upper bound is exclusive.</summary>
    RandIntRange,
    RandFloatRange,
    AudioEventInstance,
    FMODEventRef,
    MusicState,
    EventHandler,
}
