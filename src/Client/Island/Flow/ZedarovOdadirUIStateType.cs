/*
 * Names what the state machine picks before each turn; for EventOver, EventComplete and
 * InvalidState it has no state and closes the screen.
 */
namespace Ruzizezare.Client.Island;

/// <summary>What the island's screen is busy with.</summary>
public enum ZedarovOdadirUIStateType
{
    Uninitialized = 0,
    Intro = 1,
    FtueInitial = 2,
    FtueBomb = 3,
    Active = 4,
    ChestRewardGrant = 5,
    LevelCompleteGrant = 6,
    LevelFailedGrant = 7,
    GracePeriodActive = 8,
    EventOver = 9,
    EventComplete = 10,
    AmmoOverInGracePeriod = 11,
    InvalidState = 12,
}
