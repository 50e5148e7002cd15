using System.Numerics;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Core;

/// <summary>Gold or gems on their way from where they were won to the purse. The purse holds them already.</summary>
public sealed class EventDataCurrency : EventData
{
    public required GameCurrencyType type { get; init; }
    public required long grant { get; init; }

    /// <summary>Where they come from, in the world.</summary>
    public Vector2 originPos { get; init; }

    /// <summary>The last one has arrived.</summary>
    public Action? callback { get; set; }
}
