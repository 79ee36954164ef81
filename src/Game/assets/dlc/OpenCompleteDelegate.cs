/*
 * Reports how a bundle request ended; SceneLoader proceeds only on Succeeded.
 */
namespace Marrowick.Game;

public delegate void OpenCompleteDelegate(string bundleName, OpenResult result, OpenBundleBreadcrumb breadcrumb);
