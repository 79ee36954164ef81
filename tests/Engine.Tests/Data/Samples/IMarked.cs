/*
 * An empty interface that lets a field refer to a component by interface.
 */
namespace Marrowick.Engine.Tests;

internal interface IMarked;
