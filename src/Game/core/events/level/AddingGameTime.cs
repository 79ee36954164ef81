using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Asks for a text that flies from the transform. The observer that shows it must call <c>onComplete</c>.
/// </summary>
public sealed class AddingGameTime(Transform currentTransform, string textToShow, Action onComplete)
    : GameEvent<AddingGameTime>
{
    public readonly Transform currentTransform = currentTransform;
    public readonly string textToShow = textToShow;
    public readonly Action onComplete = onComplete;

    public static void Post(Transform currentTransform, string textToShow, Action onComplete) =>
        new AddingGameTime(currentTransform, textToShow, onComplete).PostInternal(EVENT_ID);
}
