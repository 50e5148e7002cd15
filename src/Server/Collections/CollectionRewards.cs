/*
 * Hands out the four kinds of reward that end up in a player's OwnedCollections: whole dice,
 * single dice faces, boards and avatars. Each class names its Type, leaves Exchange to the
 * player's collections and changes them in Give. Give does not look whether the player has the
 * thing already, but a repeat adds no second copy of a dice, board or avatar.
 */
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Server.Accounts;
using Ruzizezare.Server.Rewards;
using Ruzizezare.Server.Users;

namespace Ruzizezare.Server.Collections;

internal sealed class DiceRewards : IRewardKind
{
    public GameRewardType Type => GameRewardType.Dice;

    public GameRewardsInfo Exchange(Books books, long account, GameRewardsInfo reward) => books.Read<OwnedCollections>(account).Exchange(reward);

    /// <summary>
    /// Sets the complete value whatever was there, so faces collected earlier are absorbed.
    /// </summary>
    public void Give(Books books, long account, GameRewardsInfo reward) =>
        books.Change<OwnedCollections>(account, owned => owned.Dice[reward.diceInfo.diceId!] = DiceData.ReturnCompleteDiceValue());
}

internal sealed class DiceFaceRewards : IRewardKind
{
    public GameRewardType Type => GameRewardType.DiceFace;

    public GameRewardsInfo Exchange(Books books, long account, GameRewardsInfo reward) => books.Read<OwnedCollections>(account).Exchange(reward);

    public void Give(Books books, long account, GameRewardsInfo reward)
    {
        var (dice, face, quantity) = (reward.diceInfo.diceId!, reward.diceInfo.diceFaceNumber, reward.diceInfo.quantity);
        // For a dice that the player has no face of yet, AddFace starts from the default value.
        books.Change<OwnedCollections>(account, owned => owned.Dice[dice] = DiceData.AddFace(owned.Dice.GetValueOrDefault(dice), face, quantity));
    }
}

internal sealed class BoardRewards : IRewardKind
{
    public GameRewardType Type => GameRewardType.GameBoard;

    public GameRewardsInfo Exchange(Books books, long account, GameRewardsInfo reward) => books.Read<OwnedCollections>(account).Exchange(reward);

    /// <summary>
    /// Union keeps each id once, which PlayerCollections needs to build its dictionaries.
    /// </summary>
    public void Give(Books books, long account, GameRewardsInfo reward) =>
        books.Change<OwnedCollections>(account, owned => owned.Boards = [.. owned.Boards.Union([reward.boardSkinInfo!.boardSkinId!])]);
}

internal sealed class AvatarRewards : IRewardKind
{
    public GameRewardType Type => GameRewardType.Avatar;

    public GameRewardsInfo Exchange(Books books, long account, GameRewardsInfo reward) => books.Read<OwnedCollections>(account).Exchange(reward);

    public void Give(Books books, long account, GameRewardsInfo reward) =>
        books.Change<OwnedCollections>(account, owned => owned.Avatars = [.. owned.Avatars.Union([reward.avatarId!])]);
}
