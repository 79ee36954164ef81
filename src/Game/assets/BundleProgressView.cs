/*
 * Adds no members or behaviour of its own to Component.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public class BundleProgressView : Component;
