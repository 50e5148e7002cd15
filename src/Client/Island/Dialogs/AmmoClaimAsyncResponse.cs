using System.Numerics;

namespace Ruzizezare.Client.Island;

/// <summary>Hammers that the player has got, and where on the screen they set out from.</summary>
public sealed record AmmoClaimAsyncResponse(Vector2 StartPos, int AmmoGranted);
