/*
 * Registers three kinds of reward with the catalog: whole dice, single dice faces and boards. Each
 * entry says how the reward is named and pictured, how the player can use it, and how Take writes
 * it into the user data handed to it. Use and the face count look at the user data held by
 * UserManager instead, so what they show depends on what is stored there at that moment. Dice and
 * faces share one use, because a face is worth something to the player only through its set.
 */
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

/// <summary>Dice, single faces of dice, and boards as rewards.</summary>
internal sealed class CollectionRewards : IContent
{
    /// <summary>Dice can be thrown once the last of their faces is there.</summary>
    private static readonly RewardUse throwThem = new("USE_DICE", static reward => CollectionRequests.EquipDice(reward.diceInfo.diceId!), "DICE_EQUIPPED")
    {
        IsPossible = static reward => DiceData.IsComplete(GetValue(reward)),
    };

    /// <summary>
    /// The check for an id comes first, so the request can rely on there being one. A board that
    /// already lies on the table cannot be laid again.
    /// </summary>
    private static readonly RewardUse layIt = new("USE_BOARD", static reward => CollectionRequests.EquipBoard(reward.boardSkinInfo!.boardSkinId!), "BOARD_EQUIPPED")
    {
        IsPossible = static reward => reward.boardSkinInfo?.boardSkinId is { } board && UserManager.I.userData?.activeBoardId != board,
    };

    public void AddTo(Catalog catalog)
    {
        catalog.Reward(GameRewardType.Dice, new RewardKind("DICE", static reward => new Sprite(Addresses.GetNeutralDiceFaceAddress(reward.diceInfo.diceId)))
        {
            NameOf = GetDiceName,
            Phrase = static reward => LocaleManager.I.GetLocaleString("PREMIUM_DICE", ("NMBR", LocaleManager.I.GetLocaleString(GetDiceName(reward)))),
            News = "NEW_DICE_UNLOCKED",
            Use = throwThem,
            Take = static (user, reward) =>
            {
                // A reward without a dice id leaves the user as he was.
                if (reward.diceInfo.diceId is { } dice)
                    user.AddDice(dice);
            },
        });
        catalog.Reward(GameRewardType.DiceFace, new RewardKind("DICE_FACE", static reward => new Sprite(GetFacePicture(reward.diceInfo)))
        {
            NameOf = GetDiceName,
            // What counts is how far the whole set has come.
            Amount = static reward => FormattableString.Invariant($"{DiceData.GetUnlockedFaceCount(GetValue(reward))}/6"),
            News = "DICE_FACE_UNLOCKED",
            Use = throwThem,
            Take = static (user, reward) =>
            {
                // The pattern tests diceInfo as well as its id, so a reward that lacks either adds
                // nothing.
                if (reward.diceInfo is { diceId: { } dice } face)
                    user.AddDiceFace(dice, face.diceFaceNumber, face.quantity);
            },
        });
        catalog.Reward(GameRewardType.GameBoard, new RewardKind("REWARD_BOARD", static reward => new Sprite(new BoardCollectible(reward.boardSkinInfo?.boardSkinId ?? "", null).Picture))
        {
            NameOf = static reward => new BoardCollectible(reward.boardSkinInfo?.boardSkinId ?? "", null).Name,
            Use = layIt,
            Take = static (user, reward) =>
            {
                // Setting by id replaces an entry that is already there, so the same board taken
                // twice still counts once.
                if (reward.boardSkinInfo?.boardSkinId is { } board)
                    user.boards[board] = new BoardSkinData { boardSkinId = board };
            },
        });
    }

    private static string GetDiceName(GameRewardsInfo reward) => new DiceCollectible(reward.diceInfo.diceId ?? "", null).Name;

    /// <summary>
    /// The stored number from which DiceData reads the faces of these dice. Missing user data and
    /// dice without an entry both give 0, but diceInfo itself must be there.
    /// </summary>
    private static long GetValue(GameRewardsInfo reward) => UserManager.I.userData?.diceData.GetValueOrDefault(reward.diceInfo.diceId ?? "") ?? 0;

    /// <summary>Several faces at once show as the set that they belong to.</summary>
    private static string GetFacePicture(DiceRewardInfo dice) =>
        dice.diceFaceNumber > 0 ? Addresses.GetDiceFaceAddress(dice.diceId, dice.diceFaceNumber) : Addresses.GetNeutralDiceFaceAddress(dice.diceId);
}
