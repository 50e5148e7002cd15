using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Rewards;
using Ruzizezare.Protocol.User;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Session;

// What the player owns and wears.
public sealed partial class UserData
{
    public const string PlainDice = "0";

    public string? avatarID, frameID;
    public string diceID = "";
    public string? activeBoardId;
    public Dictionary<string, long> diceData = [];   // by dice, see DiceData
    public Dictionary<string, bool> unlockedAvatars = [];
    public Dictionary<string, BoardSkinData> boards = [];
    private List<string> showcaseDice = [];   // shown on the profile

    private void ReadCollections(UserPayload record)
    {
        (avatarID, frameID, diceID, activeBoardId) = (record.avatarId, record.activeFrame, record.diceID ?? "", record.activeBoardId);
        diceData = record.diceData ?? [];
        unlockedAvatars = record.unlockedAvatars ?? [];
        boards = record.boards ?? [];
        showcaseDice = record.showcaseDice ?? [];
    }

    /// <summary>A player of the social network who has chosen no avatar shows the network's picture.</summary>
    public string GetAvatarID() => (string.IsNullOrEmpty(avatarID) ? fbid : avatarID) ?? "";

    public string GetDiceID() => diceID == "" ? PlainDice : diceID;

    public List<string> GetShowcaseDice() => [.. showcaseDice];

    public void SetShowcaseDice(IEnumerable<string> dice) => showcaseDice = [.. dice];

    /// <summary>Without a board the player has the one that all players have.</summary>
    public void UpdateActiveBoard(string? boardId)
    {
        activeBoardId = boardId;
        EventManager.I.TriggerEvent(EventType.UpdateCollectionsItemCard);
    }

    public void AddUnlockedAvatars(params IEnumerable<string> avatarIds)
    {
        foreach (var avatar in avatarIds)
            unlockedAvatars.TryAdd(avatar, true);
    }

    /// <summary>Gives a whole dice, whatever faces of it are there already.</summary>
    public void AddDice(string diceId) => diceData[diceId] = DiceData.ReturnCompleteDiceValue();

    /// <summary>A reward as this player would get it now.</summary>
    public GameRewardsInfo Exchange(GameRewardsInfo reward) => WonTwice.Exchange(ConfigManager.I.ExchangeTicket(reward), diceData, boards.Keys, unlockedAvatars.Keys);

    /// <summary>What a page says of rewards. Until this player has them, gems stand there for what is his already.</summary>
    public List<GameRewardsInfo> GetPromise(List<GameRewardsInfo>? rewards, bool isKept) => isKept ? rewards ?? [] : RewardLists.MergeRewards((rewards ?? []).Select(Exchange), []);

    public void AddDiceFace(string diceId, int face, int quantity) =>
        diceData[diceId] = DiceData.AddFace(diceData.GetValueOrDefault(diceId), face, quantity);
}
