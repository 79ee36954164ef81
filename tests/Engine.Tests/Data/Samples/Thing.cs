/*
 * An entity without content, which fills a field that copies leave empty.
 */
using Marrowick.Entities;

namespace Marrowick.Engine.Tests;

internal sealed class Thing : Entity;
