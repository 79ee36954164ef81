/*
 * Handlers may get responses whose WasSuccessful is false; HttpUtils.IfSuccessful filters those
 * out.
 */
namespace Marrowick.Game;

public delegate void SuccessHandler(HttpRequest request, HttpResponse response);
