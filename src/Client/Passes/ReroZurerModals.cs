/*
 * Fits the shared pass dialogs to the first pass: each class hands PassNames.ReroZurer to its
 * base, which does the work, and the main dialog also sets its scene and asks for the cup.
 */
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Passes;

/// <summary>Dice out of a cup, among the lamps of the bazaar.</summary>
public sealed class ReroZurerModal : PassModal
{
    protected override PassNames Names => PassNames.ReroZurer;

    protected override TableInPlace Scene { get; } = new("bazaar", 0xFF2E0C1C) { From = 230, Depth = 250 };

    protected override bool HasCup => true;
}

public sealed class TumblerDiceClaimModal : PassGrantModal
{
    protected override PassNames Names => PassNames.ReroZurer;
}

public sealed class TumblerDicePurchaseModal : PassShopModal
{
    protected override PassNames Names => PassNames.ReroZurer;
}

public sealed class ReroZurerRoyalPassModal : RoyalPassModal
{
    protected override PassNames Names => PassNames.ReroZurer;
}
