namespace Marrowick.Game;

public struct BankInfo
{
    /// <summary>Also the name of the asset that contains the bank.</summary>
    public string bankName;
    public string assetBundleName;
    public BankPriority priority;

    /// <summary>Bank to use until this one is available.</summary>
    public string fallbackBankName;
}
