/*
 * Gets the parameters, which may be null, when a connected IMiniGameParamsInvoker raises
 * TriggerMiniGameParams.
 */
namespace Marrowick.Game;

public interface IMiniGameParamsReceiver
{
    void ApplyMiniGameParams(IMiniGameParamsHelper? paramsHelper);
}
