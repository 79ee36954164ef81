/*
 * Entity type of its own for the benchmark's context, matchers and systems.
 */
namespace Marrowick.Entities.Bench;

public sealed class BenchEntity : Entity;
