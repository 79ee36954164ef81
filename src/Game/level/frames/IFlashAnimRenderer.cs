namespace Marrowick.Game;

/// <summary>Displays a frame of an animation.</summary>
public interface IFlashAnimRenderer
{
    AFlashAnimData? Clips { get; }

    int CurrentFrame { get; set; }
}
