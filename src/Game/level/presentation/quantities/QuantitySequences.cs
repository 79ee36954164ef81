/*
 * Chooses which labels to play when a quantity changes, by whether the old and the new value are
 * above zero. The caller passes each quantity to UpdateSequence and reads currentSequence when it
 * returns true.
 */
namespace Marrowick.Game;

/// <summary>Animations for an increase or decrease of a quantity.</summary>
public sealed class QuantitySequences
{
    public AwardableItemType type;
    public int refId;
    public string[] initToPositive = [];
    public string[] initToZero = [];
    public string[] positiveToPositive = [];
    public string[] positiveToZero = [];
    public string[] zeroToPositive = [];

    public int previousQuantity { get; private set; }

    public bool initialized { get; private set; }

    public string[] currentSequence { get; private set; } = [];

    /// <returns>Whether there is a new animation to play.</returns>
    public bool UpdateSequence(int nextQuantity)
    {
        if (initialized && nextQuantity == previousQuantity)
            return false;
        // Calls with 3, 0, 2 and 5 give initToPositive, positiveToZero, zeroToPositive and
        // positiveToPositive. The choice needs the old state, so that is overwritten only
        // afterwards.
        currentSequence = (initialized, previousQuantity > 0, nextQuantity > 0) switch
        {
            (false, _, true) => initToPositive,
            (false, _, false) => initToZero,
            (true, false, _) => zeroToPositive,
            (true, true, true) => positiveToPositive,
            (true, true, false) => positiveToZero,
        };
        (initialized, previousQuantity) = (true, nextQuantity);
        return true;
    }
}
