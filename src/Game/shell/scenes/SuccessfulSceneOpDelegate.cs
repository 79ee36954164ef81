/*
 * Signature for callbacks that receive a scene and return nothing.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public delegate void SuccessfulSceneOpDelegate(Scene scene);
