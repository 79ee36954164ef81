/*
 * Stages of a bundle, with Unloaded as the default value.
 */
namespace Marrowick.Game;

public enum BundleState
{
    Unloaded,
    Loading,
    Loaded,
}
