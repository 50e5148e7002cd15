/*
 * Lays out the profile sheet in Build and fills it from a ProfileSheetData. The sheet is in one of
 * three states, set by ShowWaiting, ShowError and ShowProfile, which switch the content, the
 * picture, the spinner and the error text between them. ShowProfile also serves as the refresh
 * after a change, so its steps replace what was there instead of adding to it. The nested classes
 * are the parts that answer taps: the pencil beside the name, a career figure and the line with
 * the country.
 */
using System.Globalization;
using System.Numerics;
using Ruzizezare.Client.Lobby;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.User;

namespace Ruzizezare.Client.Friends;

public sealed partial class ProfileBottomSheet
{
    /// <summary>
    /// AppearSeconds is the fade from the spinner to the profile, ArriveSeconds the wait before the
    /// badges are introduced.
    /// </summary>
    private const float PictureSize = 184, PictureAbove = 84, AppearSeconds = .2f, ArriveSeconds = .7f;

    private readonly Avatar picture = new() { Size = new Vector2(PictureSize) };
    /// <summary>
    /// Like the other fields set to null! here, it gets its node in Build, so the Show methods can
    /// only be called after that.
    /// </summary>
    private AvatarButton profileHolder = null!;
    private readonly LevelPlate level = new() { Scale = new Vector2(1.4f), Bottom = -4 };
    /// <summary>
    /// The pencil catches no pointer itself, so a tap on it is left to the picture button that
    /// holds it.
    /// </summary>
    private readonly IconButton editPicture = new(Icons.Pencil) { Size = new Vector2(44), Bottom = 42, End = -8, CatchesPointer = false };

    private readonly TextField playerName = new() { Name = "Name", Style = Styles.Title, Align = Align.Center, Height = 56, Grow = 1, CharacterLimit = PlayerName.Longest, MarksAllAtFirst = true };
    private readonly NamePencil editName = new();
    private Row nameFrame = null!;
    private readonly CountryLine country = new() { Name = "Country" };

    private readonly ExperienceBar experience = new() { Grow = 1 };

    /// <summary>By which the user's own experience grows faster now.</summary>
    private readonly Label boostFactor = new() { Style = Styles.Label with { Color = Palette.Sky300 } };
    private readonly Figure gamesPlayed = new("GAMES_PLAYED"), winRate = new("GAMES_WON"), winStreak = new("WINS_IN_A_ROW"),
        gammonWins = new("GAMMON_WINS"), ruzizezareWins = new("RUZIZEZARE_WINS"), skillRating = new("SKILL_RATING", "SKILL_TOOLTIP"),
        tournamentsPlayed = new("TOURNAMENTS_PLAYED"), tournamentWinRate = new("TOURNAMENT_WIN_RATE");
    private readonly DiceShowcaseContainer showcase = new() { Name = "Showcase" };
    private readonly Label playerId = new() { Style = Styles.Small with { Color = Palette.Ivory100 } };
    private readonly Locale joinDate = new() { Style = Styles.Small };

    private readonly Grid career = new() { Surface = new WellSurface(20), Padding = (8, 18), Gap = 18 };
    private readonly Column featureRows = new() { Gap = 16, Align = Align.Stretch };

    /// <summary>All that is known of the player.</summary>
    private Column content = null!;
    private Row playerNumber = null!;
    private Column socialButtons = null!;
    private readonly PlayerBadges badges = new();
    private readonly Spinner spinner = new() { Name = "Waiting", IgnoreLayout = true };
    private readonly Locale errorText = new() { Style = Styles.Label, Align = Align.Center, IgnoreLayout = true, Left = 48, Right = 48 };

    /// <summary>
    /// Fields are filled before the tree that holds them is put together, because content and
    /// container take the finished nodes as children.
    /// </summary>
    protected override void Build()
    {
        (showEase, hideEase) = (Eases.OutExpo, Eases.InExpo);
        fadeInFadeOut = false; // what lies behind would mix with the figures
        profileHolder = new AvatarButton(picture, static () => ModalManager.I.OpenModal(ModalNames.SelectAvatarModal)) { Name = "Picture", Top = 0, IgnoreLayout = true };
        profileHolder.Children.Add([level, editPicture]);
        // The empty node in front takes its width from the pencil behind the name. Equal widths on
        // both sides are what keeps the centred name in the middle of the frame.
        nameFrame = new Row { Width = 340, Height = 56, Padding = (14, 0), Gap = 6, Children = { new Node { Width = editName.Width }, playerName, editName } };
        // The pencil has no field of its own to write in; a click on it moves the focus to this
        // one.
        editName.Field = playerName;
        playerName.Ended += OnNameWritten;
        showcase.Clicked += static () =>
        {
            ModalManager.I.OpenModal(ModalNames.DiceShowcaseModal);
            FirebaseManager.LogEvent("diceshowcaseprofile_click");
        };
        playerName.Submitted += _ => StopWriting();
        // The order here is the order in the grid. The two tournament figures come last, so hiding
        // them leaves the first six in their places.
        career.Children.Add([gamesPlayed, winRate, winStreak, gammonWins, ruzizezareWins, skillRating, tournamentsPlayed, tournamentWinRate]);
        content = new Column
        {
            Gap = 16,
            Align = Align.Stretch,
            Children =
            {
                new Column { Gap = 6, Children = { nameFrame, new Row { Gap = 16, Children = { country, badges } } } },
                new Row { Padding = (48, 4), Gap = 12, Children = { experience, boostFactor } },
                career,
                new Row { Justify = Align.Center, Children = { showcase } },
                featureRows,
                new Row
                {
                    Padding = (4, 0),
                    Justify = Align.SpaceBetween,
                    Children = { (playerNumber = new Row { Gap = 8, Children = { new Locale("PLAYER_NUMBER") { Style = Styles.Small }, playerId } }), joinDate },
                },
                (socialButtons = MakeSocialButtons()),
            },
        };
        Children.Add(container = new Column
        {
            Left = 0,
            Right = 0,
            Bottom = 0,
            Padding = (0, PictureAbove, 0, 0),
            Align = Align.Stretch,
            Children =
            {
                new SheetFrame
                {
                    // The picture starts at the top of the column and the frame 84 below it, so
                    // 184 - 84 = 100 of the picture lies over the frame. The 20 on top of that
                    // keeps the name clear of it, which makes 120. Change the sizes through the
                    // constants and this follows.
                    Padding = (24, PictureSize - PictureAbove + 20, 24, 28),
                    Children =
                    {
                        content, spinner, errorText,
                        new IconButton(Icons.Close, CloseModal) { Name = "Close", Top = 24, End = 24, IgnoreLayout = true },
                    },
                },
                profileHolder,
            },
        });
    }

    /// <summary>
    /// Alpha and TakesInput are switched together, so that what cannot be seen cannot be tapped
    /// either. The running spinner is also the mark by which ShowProfile knows that it has to fade
    /// the content in.
    /// </summary>
    private void ShowWaiting()
    {
        content.Alpha = profileHolder.Alpha = 0;
        content.TakesInput = profileHolder.TakesInput = errorText.Active = false;
        spinner.Active = true;
    }

    /// <summary>
    /// Takes a locale key, not a finished text. The content keeps the state that ShowWaiting gave
    /// it, so only the spinner makes way for the message.
    /// </summary>
    private void ShowError(string text)
    {
        spinner.Active = false;
        errorText.Active = true;
        errorText.SetLocaleText(text);
    }

    /// <summary>
    /// Called by Initialize for a new player and by ShowChange for a refresh. The caller sets
    /// profileData first, since IsOwn reads that field and not the argument.
    /// </summary>
    private void ShowProfile(ProfileSheetData data)
    {
        // Fades only when the profile takes the spinner's place; a new name or avatar on an open
        // sheet appears at once. The check must stay ahead of the line that turns the spinner off.
        if (spinner.Active)
        {
            content.FadeTo(1, AppearSeconds);
            profileHolder.FadeTo(1, AppearSeconds);
        }
        spinner.Active = errorText.Active = false;
        content.TakesInput = profileHolder.TakesInput = true;
        ShowPerson(data);
        ShowCareer(data);
        showcase.Show(data.showcaseDice, data.canEdit);
        // Rows are made anew on each call, so without this a refresh would show them twice.
        featureRows.Children.Clear();
        featureRows.Children.Add(ProfileRows.MakeAll(data));
        // Features may have nothing to tell of a player. The empty column is then switched off, so
        // that it takes up no gap between its neighbours.
        featureRows.Active = featureRows.Children.Count > 0;
        AllowChanges(data.canEdit);
        ShowSocialButtons();
        if (IsOwn)
            After(ArriveSeconds, IntroduceBadges);
    }

    /// <summary>A player who closes the sheet at once is told another time.</summary>
    private void IntroduceBadges()
    {
        if (ModalManager.I.IsModalOpen(this))
            badges.Introduce();
    }

    private void ShowPerson(ProfileSheetData data)
    {
        picture.Player = data.profileName;
        picture.SetAvatar(data.avatarId, data.profilePicURL);
        picture.SetFrame(data.frameID);
        playerName.Text = data.profileName;
        country.Show(data.countryCode);
        badges.Show(new() { gameCode = data.gameCode, ratingData = data.RatingData, trophyData = data.trophyData });
        playerId.Text = data.gameCode;
        playerNumber.Active = !IsOfCity;
        // The server gives an age, not a date, so the day of joining is now less that age: 86400
        // seconds lead to yesterday. The result is in UTC, and an age that leads outside the years
        // 1 to 9999 makes the conversion throw.
        var joined = DateTimeOffset.FromUnixTimeSeconds(ClockTime.UnixTimeNow - data.ageInSeconds);
        // "01-01-01" is the mark in the locale text that the date replaces, written as a short
        // date in the culture of the game's language.
        joinDate.SetLocaleText("PLAYER_SINCE", ("01-01-01", joined.ToString("d", LocaleManager.I.Culture)));
    }

    private void ShowCareer(ProfileSheetData data)
    {
        // One call does two things: experience.Show fills the bar and returns the level, which
        // goes onto the plate at the picture.
        level.Text = LocaleManager.I.GetLocaleString("LEVEL_SHORT", ("NMBR", experience.Show(data.xp)));
        ShowBoost();
        gamesPlayed.Show(data.gamesPlayed);
        // The rate is already in per cent: 9 wins in 16 games give 9 * 100 / 16 = 56.25.
        winRate.ShowRate(data.winRate);
        winStreak.Show(data.winStreak);
        gammonWins.Show(data.gammonWins);
        ruzizezareWins.Show(data.ruzizezareWins);
        // The rating loses its fraction and is not rounded, so 1688.4 shows as 1688.
        skillRating.Show(data.GetSkillRating());
        tournamentsPlayed.Active = tournamentWinRate.Active = data.tournsPlayed > 0;
        // Keeps two full rows either way: eight figures in four columns, or six in three when the
        // player has entered no tournament.
        career.Columns = tournamentsPlayed.Active ? 4 : 3;
        tournamentsPlayed.Show(data.tournsPlayed);
        tournamentWinRate.ShowRate(data.tournamentWinRate);
    }

    /// <summary>
    /// Stands apart from ShowCareer so that a boost that starts or ends can be shown without
    /// redrawing the sheet. Without a boost, or for another player, it puts back the brass bar and
    /// hides the factor, which clears what an earlier call left.
    /// </summary>
    private void ShowBoost()
    {
        var boost = IsOwn ? HeaderBoosts.Find(Stage) : null;
        experience.Tone = boost?.Tone ?? BarTone.Brass;
        (boostFactor.Active, boostFactor.Text) = (boost != null, boost?.Factor ?? "");
    }

    /// <summary>
    /// Sets each switch both ways, since the same nodes may show the user first and another player
    /// next. The name's pencil is made transparent instead of inactive, so it keeps its place in
    /// the row and the name does not shift.
    /// </summary>
    private void AllowChanges(bool canEdit)
    {
        profileHolder.Interactable = country.InvitesClick = canEdit;
        editPicture.Active = canEdit;
        (editName.Alpha, editName.CatchesPointer) = (canEdit ? 1 : 0, canEdit);
        playerName.IsReadOnly = !canEdit;
        playerName.CatchesPointer = canEdit;
        // The well behind the name marks it as something to write in, so others' names stand
        // without one.
        nameFrame.Surface = canEdit ? new WellSurface(16) : null;
    }

    /// <summary>Leads into the name beside it.</summary>
    private sealed class NamePencil : Node, IClickable
    {
        public TextField? Field { get; set; }

        public void OnClick(PointerEvent pointer) => Stage.Input.SetFocus(Field);

        protected override void Build()
        {
            // The pencil of 22 sits in the middle of a larger area for the finger: (30 - 22) / 2 =
            // 4 from the left and (44 - 22) / 2 = 11 from the top.
            Size = new Vector2(30, 44);
            CatchesPointer = true;
            Children.Add(new Sprite(Icons.Pencil) { Size = new Vector2(22), Left = 4, Top = 11, Tint = Palette.Mist300 });
        }
    }

    private static Sprite EditSign() => new(Icons.Pencil) { Size = new Vector2(22), Tint = Palette.Mist300 };

    /// <summary>One number of a career.</summary>
    private sealed class Figure : Column, IClickable
    {
        private const float TipStays = 4, TipWidth = 320;

        private readonly Label number = new() { Style = Styles.Heading };
        /// <summary>
        /// Null for a figure without an explanation. Such a figure does not set CatchesPointer
        /// either, and OnClick relies on that when it uses the tip unchecked.
        /// </summary>
        private readonly Tip? tip;

        /// <param name="explanation">A click says what the number means.</param>
        public Figure(string name, string? explanation = null)
        {
            Gap = 2;
            var line = new Row { Gap = 6, Children = { number } };
            Children.Add([line, new Locale(name) { Style = Styles.Small, Align = Align.Center, MaxLines = 2, Shrinks = true }]);
            if (explanation == null)
                return;
            // From here on only a figure with an explanation is concerned: it catches the pointer,
            // gets the sign beside its number and holds its tip, hidden until a click.
            CatchesPointer = true;
            line.Children.Add(new Sprite(Icons.InformationOutline) { Size = new Vector2(20), Tint = Palette.Mist300 });
            Children.Add(tip = new Tip { Active = false, Layer = 3, Width = TipWidth, Children = { new Locale(explanation) { Style = Styles.Tip, Grow = 1, Markup = true } } });
        }

        /// <summary>
        /// Groups the digits by the current culture, so 1284 reads 1,284 in English.
        /// </summary>
        public void Show(int count) => number.Text = count.ToString("N0", CultureInfo.CurrentCulture);

        void IClickable.OnClick(PointerEvent pointer)
        {
            AnimationManager.I.ToggleTooltip(tip!, TipStays);
            tip!.PointAt(number);
        }

        /// <summary>
        /// Expects per cent, such as 56.25, and not a share such as 0.5625.
        /// </summary>
        public void ShowRate(float percent) => number.Text = LocalFigures.Percent(percent, decimals: 2);
    }

    /// <summary>Where the player comes from. The user's own leads to the list of countries.</summary>
    private sealed class CountryLine : Row, IClickable
    {
        private readonly Sprite flag = new() { Size = new Vector2(33, 22) };
        private readonly Label name = new() { Style = Styles.Body, MaxLines = 1, Ellipsis = true, MaxWidth = 360 };
        private readonly Sprite edit = EditSign();

        /// <summary>
        /// Keeps the pencil in step with what a tap does: it shows only where OnClick opens the
        /// list.
        /// </summary>
        public bool InvitesClick
        {
            get;
            set => edit.Active = field = value;
        }

        /// <summary>
        /// An empty code stands for an unknown country. It hides the flag and is not passed on to
        /// Flag.NameOf.
        /// </summary>
        public void Show(string code)
        {
            flag.Active = code != "";
            flag.PictureName = flag.Active ? Flag.NameOf(code) : null;
            name.Text = CountryNames.Find(code);
        }

        public void OnClick(PointerEvent pointer)
        {
            // The row catches the pointer on others' sheets too, so this check is what keeps a tap
            // there without sound or effect.
            if (!InvitesClick)
                return;
            AudioManager.I.PlayClickEffect();
            ModalManager.I.OpenModal(ModalNames.SelectCountryModal);
        }

        protected override void Build()
        {
            Height = 44;
            Gap = 10;
            CatchesPointer = true;
            Children.Add([flag, name, edit]);
        }
    }
}
