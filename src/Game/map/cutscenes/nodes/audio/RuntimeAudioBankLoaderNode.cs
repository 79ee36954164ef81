/*
 * Loads or unloads a sound bank within a single step, and registers a cleanup action that undoes
 * only a load made here.
 */
namespace Marrowick.Game;

public sealed class RuntimeAudioBankLoaderNode(AudioBankLoaderNode node) : RuntimeBaseNode<AudioBankLoaderNode>(node)
{
    private bool m_BankLoadedByThisCutscene;

    public override NodeStepResult OnStep(RuntimeMapCutscene runtimeMapCutscene)
    {
        var banks = AudioBankUtils.Instance;
        if (Node.loadOrUnload == AudioBankLoaderNode.LoadUnload.Unload)
        {
            banks.UnloadBank(Node.bankName);
        }
        else if (!banks.IsBankLoaded(Node.bankName))
        {
            banks.LoadBank(Node.bankName);
            // Stays false if the bank was already loaded, so that cleanup doesn't take it away
            // from whatever loaded it.
            m_BankLoadedByThisCutscene = true;
        }
        runtimeMapCutscene.AddCleanupAction(() =>
        {
            if (m_BankLoadedByThisCutscene)
                AudioBankUtils.Instance.UnloadBank(Node.bankName);
        });
        return Finish(runtimeMapCutscene);
    }
}
