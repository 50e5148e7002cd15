using Ruzizezare.Client.Ui;

namespace Ruzizezare.Client.Session;

/// <summary>What the dialog with the reward of a first sign-in is opened with.</summary>
public sealed class RewardModalData : ModalData
{
    public CommonModalParams options = new();
    public long coins, gems;
}

/// <summary>What the celebration of a level is opened with.</summary>
public sealed class LevelupModalData(int level, bool showNext) : ModalData
{
    public readonly int level = level;

    /// <summary>Goes on with the next level that waits.</summary>
    public readonly bool showNext = showNext;
}
