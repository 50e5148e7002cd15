namespace Ruzizezare.Protocol.Store;

/// <summary>The sections of the store. Tables call them by their names in small letters.</summary>
public enum StoreType
{
    None = 0,
    Gem = 1,
    Gold = 2,
    Boost = 3,
    SeasonPass = 4,
    Card = 5,
    ReroZurer = 6,
    CollectiblesSale = 7,
    CcSale = 8,
    VIP = 9,
    VadavariRero = 10,
}
