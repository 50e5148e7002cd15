/*
 * Builds the pop-up and turns the state of the race into what is on the screen. Show is the
 * centre: it stores the state, sets what the states share, such as the layout, the clock and
 * whether the pop-up may be closed, and then runs the branch of that state. The branches use Call
 * for the large lines and Offer for the one large button, whose text and action change together.
 * Race data is read afresh at each Show, so a change in it becomes visible with the next one.
 */
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using static Ruzizezare.Client.Leagues.ZeduRovodiMainPopUpState;

namespace Ruzizezare.Client.Leagues;

public sealed partial class ZeduRovodiMainPopUp
{
    private const float FarEdge = 470, NearEdge = 370, MiddleShare = .6f, ButtonShare = .75f;

    private static readonly TextStyle calling = Styles.Title.OnPicture() with { Size = 46, LineHeight = 54 };

    private readonly Locale title = new() { Style = Styles.Title.OnPicture() with { LineHeight = 36 }, MaxLines = 1, Shrinks = true };
    private readonly Locale standing = new() { Style = (Styles.Small with { Size = 18 }).OnPicture(), MaxLines = 1, Shrinks = true };
    private readonly Locale call = new() { Style = calling, Align = Align.Center, Left = 24, Right = 24, MaxLines = 1, Shrinks = true };
    private readonly Locale callNote = new() { Style = Styles.Body.OnPicture(), Align = Align.Center, Left = 60, Right = 60, MaxLines = 1, Shrinks = true };
    private readonly VuriRivalCharacterHandler vuriRivalCharacterHandler = new();
    private readonly TeamButton dogButton = new("RIVAL_DOG") { Left = 46 }, catButton = new("RIVAL_CAT") { Right = 46 };
    private readonly Node teams = new() { Left = 0, Right = 0, Height = TeamButton.ButtonHeight, KeepsDirection = true };
    private readonly VuriRivalLeaderBoard vuriRivalLeaderBoard = new();
    private readonly WinnersChest rewardContainer = new();
    private readonly Button button = new() { Format = ButtonSize.Large, Glows = true, Left = 32, Right = 32 };
    private readonly Locale rules = new("RIVAL_HOW") { Style = Styles.Small with { Size = 18 }, Align = Align.Center, Balances = true, Left = 32, Right = 32 };
    private readonly ConfettiRain confetti = new() { Inset = 0 };
    private readonly TimeChip time = new();
    private readonly IconButton closeButton = new(Icons.Close) { Name = "Close" };
    /// <summary>
    /// What the large button does at present. Its click handler is attached once and runs whatever
    /// Offer stored last; null until the first offer.
    /// </summary>
    private Action? act;

    protected override void Build()
    {
        isFullScreenModal = true;
        closeButton.Clicked += CloseModal;
        button.Clicked += () => act?.Invoke();
        dogButton.Clicked += () => Choose(CharacterType.Dog);
        catButton.Clicked += () => Choose(CharacterType.Cat);
        // A click on a character and one on its button both end in Choose, which drops it if the
        // state or the side does not allow it.
        vuriRivalCharacterHandler.Chosen += Choose;
        teams.Children.Add([dogButton, catButton]);
        Children.Add(container = new Node
        {
            Inset = 0,
            CatchesPointer = true,
            Children =
            {
                vuriRivalCharacterHandler,
                new Row
                {
                    Start = 24,
                    End = 24,
                    Top = 24,
                    Gap = 14,
                    Children =
                    {
                        closeButton,
                        new Column { Grow = 1, Align = Align.Start, Children = { title, standing } },
                        time,
                        new IconButton(Icons.InformationVariant, RivalInfoSheet.Open) { Name = "Info" },
                    },
                },
                call.At(104, RivalRoom.Share),
                callNote.At(164, RivalRoom.Share),
                teams.At(684, RivalRoom.Share),
                vuriRivalLeaderBoard.At(594, RivalRoom.Share),
                rewardContainer,
                button,
                rules.At(1036, ButtonShare),
                confetti,
                new HotKey(Key.Enter, Key.Space) { Buttons = { button } },
            },
        });
    }

    private void Show(ZeduRovodiMainPopUpState state)
    {
        // Set before anything else, since the branches rely on it: OfferSides may call Choose,
        // which does nothing unless State is ChooseTeam already.
        State = state;
        // While something is on its way, closing would only hide it.
        stubborn = state is Matching or RewardUnclaimed;
        closeButton.LooksOff = stubborn;
        var isBefore = state is ChooseTeam or Matching;
        Arrange(isBefore);
        title.SetLocaleText(isBefore ? "" : "RIVAL_RACE");
        // The tie is tested first because IsUserWinningRace counts it as winning: at 12 to 12 the
        // text is RIVAL_EVEN, while MarkPlayer below still gets true and shows the player happy.
        standing.SetLocaleText(state switch { Playing => Race.Data.RaceScore == Race.GetOpponentProfile().RaceScore ? "RIVAL_EVEN" : Race.IsUserWinningRace() ? "RIVAL_AHEAD" : "RIVAL_BEHIND", RewardUnclaimed or RaceWon or RaceLost => "RACE_ENDED", _ => "" });
        // The clock shows what is left of the event during the choice and what is left of the race
        // during play.
        time.ShowTime(state switch { ChooseTeam => Race.Times.timeLeftToNextEndInSeconds, Playing => Race.Data.RaceEndTime, _ => 0 });
        vuriRivalLeaderBoard.Show(Race);
        rewardContainer.Show(Race.GetCurrentEventReward());
        // OfferSides may have turned the button off in an earlier state. It runs further down, so
        // it can still do so again.
        button.Interactable = true;
        button.Waits = stubborn;
        confetti.Active = state == RaceWon;
        if (confetti.Active)
            confetti.Restart();
        switch (state)
        {
            case ChooseTeam:
                OfferSides();
                break;
            case Matching:
                // Arrange has just shown the side buttons, as it does for both states before the
                // race; during the search they have to go again.
                teams.Active = false;
                Call("RIVAL_SEARCH", "");
                vuriRivalCharacterHandler.LookForRival();
                break;
            case Playing:
                // Comes before MarkPlayer, which picks the player's own one and the rival by the
                // type set here. It also ends a crossing left over from the search.
                vuriRivalCharacterHandler.SetCharcterByType(Race.Data.CharacterType);
                MarkPlayer(Race.IsUserWinningRace());
                Offer("PLAY_AND_COLLECT", OnLetsGoClick);
                break;
            // Nothing is offered here: the button waits until ShowResult moves on to the outcome,
            // or OfferToAskAgain sets it free.
            case RewardUnclaimed:
                vuriRivalCharacterHandler.SetCharcterByType(Race.Data.CharacterType);
                break;
            case RaceWon or RaceLost:
                vuriRivalCharacterHandler.SetCharcterByType(Race.Data.CharacterType);
                MarkPlayer(state == RaceWon);
                Call(state == RaceWon ? "RACE_WON" : "RACE_LOST", "");
                // A win leads to the chest and a loss to BeginAnew, which returns to the choice of
                // a side while the event runs, and closes the pop-up once it is over.
                if (state == RaceWon)
                    Offer("OPEN_CHEST", ShowRewards);
                else
                    Offer(Race.IsEventActive ? "TRY_AGAIN" : "OKAY", BeginAnew);
                break;
        }
    }

    /// <summary>Before the race the two sit lower, under a large call; then their scores take the room.</summary>
    private void Arrange(bool isBefore)
    {
        var edge = isBefore ? FarEdge : NearEdge;
        container.Surface = new RivalRoom(edge);
        // The two stand 248 above the edge of the room: at 470 - 248 = 222 before the race and at
        // 370 - 248 = 122 from its start on.
        vuriRivalCharacterHandler.At(edge - 248, RivalRoom.Share);
        rewardContainer.At(isBefore ? 790 : 862, MiddleShare);
        button.At(isBefore ? 936 : 1008, ButtonShare);
        // The side buttons and the score board share the same part of the screen, so one is hidden
        // whenever the other shows.
        teams.Active = rules.Active = isBefore;
        vuriRivalLeaderBoard.Active = !isBefore;
        // Hidden for every state; one that wants the large lines has to use Call after this.
        call.Active = callNote.Active = false;
    }

    /// <summary>A player who has raced in this event stays on his side.</summary>
    private void OfferSides()
    {
        if (Race.IsCharacterSelected)
            Call("RIVAL_AGAIN", "RIVAL_SAME_SIDE");
        else
            Call("RIVAL_CHOOSE", "RIVAL_OTHER_SIDE");
        // Sets the selection back to None. Without that, the Choose below could be taken for a
        // repeated click and leave the characters as they were.
        vuriRivalCharacterHandler.ShowBoth();
        dogButton.IsChosen = catButton.IsChosen = false;
        // With no earlier race in this event both sides are open, otherwise only the one kept in
        // the race data.
        dogButton.IsOpen = !Race.IsCharacterSelected || Race.Data.CharacterType == CharacterType.Dog;
        catButton.IsOpen = !Race.IsCharacterSelected || Race.Data.CharacterType == CharacterType.Cat;
        if (Race.IsCharacterSelected)
            Choose(Race.Data.CharacterType);
        else
        {
            // The empty action holds the place until a side is chosen. Offer turns the button on,
            // so it can be turned off only afterwards; the Offer in Choose turns it on again.
            Offer("RIVAL_CHOOSE", static () => { });
            button.Interactable = false;
        }
    }

    private void Choose(CharacterType type)
    {
        // Choices count only while a side is being chosen, so a click during the search or the
        // race changes nothing. Any type but Dog is checked against the cat's button.
        if (State != ChooseTeam || !(type == CharacterType.Dog ? dogButton : catButton).IsOpen)
            return;
        vuriRivalCharacterHandler.onCharacterSelect(type);
        (dogButton.IsChosen, catButton.IsChosen) = (type == CharacterType.Dog, type == CharacterType.Cat);
        Offer(type == CharacterType.Dog ? "RIVAL_FOR_DOG" : "RIVAL_FOR_CAT", onDoneClick);
    }

    /// <summary>No answer has come. He may go, or ask once more.</summary>
    private void OfferToAskAgain()
    {
        // Takes back the lock that Show put on for RewardUnclaimed. The state itself stays, and a
        // new Claim passes through Show and locks everything again.
        stubborn = closeButton.LooksOff = button.Waits = false;
        Offer("TRY_AGAIN", Claim);
    }

    private void Call(string text, string note)
    {
        call.Active = callNote.Active = true;
        call.SetLocaleText(text);
        callNote.SetLocaleText(note);
    }

    private void Offer(string text, Action action)
    {
        (button.Text, act) = (text, action);
        button.Interactable = true;
    }

    /// <summary>
    /// The mood is the player's; the handler gives the rival the opposite one.
    /// </summary>
    private void MarkPlayer(bool isHappy)
    {
        if (isHappy)
            vuriRivalCharacterHandler.MarkPlayerHappy();
        else
            vuriRivalCharacterHandler.MarkPlayerSad();
    }
}
