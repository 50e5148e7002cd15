/*
 * Puts invented people, games, challenges and requests into FriendsManager so that the friend
 * lists can be tried at length. Build lays out two number fields and four buttons. The first
 * button reads the fields and sets both friend lists, while the others go through AddMany, which
 * repeats one adding method and reports once. Names and codes are drawn from the stage's random
 * generator.
 */
using System.Globalization;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Friends;
using Ruzizezare.Protocol.Game;
using Ruzizezare.Rules;

namespace Ruzizezare.Client.Debugging;

/// <summary>Fills the lists of friends with people who are not there, to see how the lists bear them. They are gone with the next sign-in.</summary>
internal sealed class FakeFriends : Column
{
    /// <summary>
    /// Most limits each of the two fields by itself, so one demand can reach 2000 people. Codes is
    /// an exclusive upper bound.
    /// </summary>
    private const int AtOnce = 10, Most = 1000, Shortest = 3, Longest = 11, Codes = 1000;
    private const long Won = 10000;

    // As names are: capitals, blanks and small letters.
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ        abcdefghijklmnopqrstuvwxyz";

    private readonly EntryRow buddies = new("Fake buddies to add"), fbFriends = new("Fake FB friends to add");

    private static FriendsManager Friends => FriendsManager.I;

    private static Random Random => Engine.Stage.Current.Random;

    protected override void Build()
    {
        Gap = 12;
        Align = Align.Stretch;
        Children.Add(buddies);
        Children.Add(fbFriends);
        Children.Add(Choice("Add fake friends", AddFriends));
        Children.Add(Choice("Add fake recent games", () => AddMany("recent games", AddRecentGame)));
        Children.Add(Choice("Add fake challenges", () => AddMany("fake challenges", AddChallenge)));
        Children.Add(Choice("Add fake buddy requests", () => AddMany("fake buddy requests", AddBuddyRequest)));
    }

    private static Button Choice(string title, Action clicked) => new(title, clicked) { Name = title, Kind = ButtonKind.Second, Height = 56 };

    private void AddFriends()
    {
        var (newBuddies, newFriends) = (buddies.Number, fbFriends.Number);
        // Each number must lie between 0 and 1000, and they can't both be 0. With 0 and 5 the
        // demand passes, and the buddies are set from an empty list.
        if (newBuddies is < 0 or > Most || newFriends is < 0 or > Most || newBuddies + newFriends == 0)
        {
            Tell("Wrong demand");
            return;
        }
        Friends.SetGameBuddiesInfo([.. Enumerable.Range(0, newBuddies).Select(static _ => Somebody())]);
        Friends.SetFBFriendsInfo([.. Enumerable.Range(0, newFriends).Select(static _ => Somebody())]);
        // Raised after both lists are set, so a listener sees them together.
        EventManager.I.TriggerEvent(EventType.FBFriendsFetched);
        Tell(string.Create(CultureInfo.InvariantCulture, $"Enjoy! You have {newBuddies} more buddies and {newFriends} more friends for this session"));
    }

    private static void AddMany(string what, Action add)
    {
        // The message waits until the loop is over, so ten additions give one notice.
        for (var i = 0; i < AtOnce; i++)
            add();
        Tell(string.Create(CultureInfo.InvariantCulture, $"Added {AtOnce} {what} for the session"));
    }

    private static void AddRecentGame()
    {
        // PlayerData is built on a game, so a throwaway one with a default configuration stands
        // behind each opponent.
        var opponent = new PlayerData(new GameData(new GameConfiguration()));
        opponent.Init(new PlayerInfo { name = GetRandomName(), gameCode = GetRandomCode() });
        Friends.UpdateRecentGames(opponent, Won);
    }

    private static void AddChallenge() => Friends.UpdateChallenges(new ChallengeInfo
    {
        gameCode = GetRandomCode(),
        roomID = GetRandomString(7),
        name = GetRandomName(),
        gameMode = GameMode.Private,
        gameType = GameType.Dudar,
        roomType = RoomType.Classic,
    });

    private static void AddBuddyRequest()
    {
        Friends.SetPendingBuddies([new PendingBuddies { gameCode = GetRandomCode(), name = GetRandomName() }]);
        // The event belongs to the single request, so ten requests from AddMany raise it ten
        // times.
        EventManager.I.TriggerEvent(EventType.PendingBuddyUpdate);
    }

    private static FriendOrBuddyInfo Somebody() => new() { name = GetRandomName(), gameCode = GetRandomString(8), fbid = GetRandomString(12) };

    /// <summary>
    /// Gives gc:0 to gc:999. Nothing keeps the codes apart, so two invented people may share one.
    /// </summary>
    private static string GetRandomCode() => string.Create(CultureInfo.InvariantCulture, $"gc:{Random.Next(Codes)}");

    /// <summary>
    /// Next leaves out its upper bound, and the added 1 lets names reach the full 11 characters.
    /// </summary>
    private static string GetRandomName() => GetRandomString(Random.Next(Shortest, Longest + 1));

    /// <summary>
    /// Picks with repetition, each character of Letters being equally likely. The blank stands
    /// there several times, so it turns up more often than a given letter and splits some names
    /// into words.
    /// </summary>
    private static string GetRandomString(int lengthOfName) => new(Random.GetItems<char>(Letters, lengthOfName));

    private static void Tell(string message) => ModalManager.I.OpenFloatMessage(message);
}
