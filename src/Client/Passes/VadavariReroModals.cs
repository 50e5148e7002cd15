/*
 * Gives the pass screen, the claim, the shop and the royal pass modal of this pass the same
 * PassNames; their behaviour comes from the base classes. Only the pass screen adds a scene and
 * says that it has no cup.
 */
using Ruzizezare.Client.Ui.Art;

namespace Ruzizezare.Client.Passes;

/// <summary>Propellers in the wind of the harbour.</summary>
public sealed class VadavariReroModal : PassModal
{
    protected override PassNames Names => PassNames.VadavariRero;

    protected override TableInPlace Scene { get; } = new("harbour", 0xFF081B3D) { From = 236, Depth = 250 };

    protected override bool HasCup => false;
}

public sealed class PropellerClaimModal : PassGrantModal
{
    protected override PassNames Names => PassNames.VadavariRero;
}

public sealed class PropellerPurchaseModal : PassShopModal
{
    protected override PassNames Names => PassNames.VadavariRero;
}

public sealed class VadavariReroPassModal : RoyalPassModal
{
    protected override PassNames Names => PassNames.VadavariRero;
}
