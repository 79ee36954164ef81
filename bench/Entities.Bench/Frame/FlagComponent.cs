/*
 * Has no data, because its presence on an entity is the flag.
 */
namespace Marrowick.Entities.Bench;

public sealed class FlagComponent : IComponent;
