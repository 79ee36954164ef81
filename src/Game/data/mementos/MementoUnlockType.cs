/*
 * Decides whether a MementoUnlockRequirement checks one memento or counts completed ones of a
 * grade.
 */
namespace Marrowick.Game;

public enum MementoUnlockType
{
    specificMemento,
    anyMementoOfGrade,
}
