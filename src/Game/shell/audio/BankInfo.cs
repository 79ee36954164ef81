namespace Marrowick.Game;

public struct BankInfo
{
    /// <summary>Name of the bank and of the asset that contains it.</summary>
    public string bankName;
    public string assetBundleName;
    public BankPriority priority;

    /// <summary>Bank to use until this one is available.</summary>
    public string fallbackBankName;
}
