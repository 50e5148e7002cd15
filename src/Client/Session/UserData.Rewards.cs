using Ruzizezare.Client.Core;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;

namespace Ruzizezare.Client.Session;

// Rewards of any feature.
public sealed partial class UserData
{
    private const int SecondsPerMinute = 60;

    public void AddGameRewardsInfo(IEnumerable<GameRewardsInfo>? rewards)
    {
        foreach (var reward in rewards ?? [])
            AddGameRewardInfo(reward);
    }

    public void AddGameRewardInfo(GameRewardsInfo reward)
    {
        switch (reward.type)
        {
            case GameRewardType.Gold:
                AddGold(reward.gold);
                EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
                break;
            case GameRewardType.Gem:
                AddGems(reward.gem);
                EventManager.I.TriggerEvent(EventType.ConsumableUpdated);
                break;
            case GameRewardType.Boost:
                AddSuperBoostTime(reward.xpMulInfo.minutes);
                break;
            case GameRewardType.Dice when reward.diceInfo.diceId is { } dice:
                AddDice(dice);
                break;
            case GameRewardType.DiceFace when reward.diceInfo is { diceId: { } dice } face:
                AddDiceFace(dice, face.diceFaceNumber, face.quantity);
                break;
            case GameRewardType.Avatar when reward.avatarId is { } avatar:
                AddUnlockedAvatars(avatar);
                break;
            case GameRewardType.BetTicket:
                AddBetTicket(reward.betTicket.betAmount, reward.betTicket.roomType);
                break;
            case GameRewardType.GameBoard when reward.boardSkinInfo?.boardSkinId is { } board:
                boards[board] = new BoardSkinData { boardSkinId = board };
                break;
        }
    }

    public void AddSuperBoostTime(int minutes)
    {
        superBoostTime += minutes * SecondsPerMinute;
        EventManager.I.TriggerEvent(EventType.XpBoostUpdate);
    }
}
