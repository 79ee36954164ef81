/*
 * Takes its behaviour from the base class and adds only a distinct type.
 */
namespace Marrowick.Game;

public sealed class VVEEventsComingSoonSlotContent : NIPEventsComingSoonSlotContent;
