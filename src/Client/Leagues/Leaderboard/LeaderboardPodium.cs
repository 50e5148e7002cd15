/*
 * Shows the best three of last week as portraits on stacks of checkers, which can grow one after
 * another. LeaderboardPodium hands each Stand its member and a start time, and takes back when the
 * next one may start. The Stand fills in name, portrait and medal. Its height changes only through
 * Raise, which keeps the portrait and the medal on top of the Stack.
 */
using System.Numerics;
using Ruzizezare.Client.Friends;
using Ruzizezare.Client.Session;
using Ruzizezare.Client.Ui;
using Ruzizezare.Client.Ui.Art;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;
using SkiaSharp;

namespace Ruzizezare.Client.Leagues;

/// <summary>The last week's first three on stacks of checkers.</summary>
internal sealed class LeaderboardPodium : Node
{
    private const float SecondsAChecker = .09f;

    /// <summary>
    /// Index i holds rank i + 1, on which the lookup in Show relies.
    /// </summary>
    private readonly Stand[] places =
    [
        new(1, 320, 364, 60, CheckerColors.Ivory, 5, 104, AvatarRim.Brass),
        new(2, 130, 376, 58, CheckerColors.Night, 3, 92, AvatarRim.Silver),
        new(3, 510, 376, 58, CheckerColors.Night, 2, 92, AvatarRim.Bronze),
    ];

    /// <param name="grows">The stacks grow, the third one first.</param>
    public void Show(IReadOnlyDictionary<int, LeaderboardMember> best, bool grows)
    {
        // What one Show returns is the start of the next. With 2, 3 and 5 checkers at .09 each,
        // the third place grows from 0 to .18, the second until .45 and the first until .9. A
        // member with a score of 0 leaves the place empty.
        var after = 0f;
        for (var i = places.Length - 1; i >= 0; i--)
            after = places[i].Show(best.GetValueOrDefault(i + 1) is { score: > 0 } member ? member : null, grows ? after : -1);
    }

    protected override void Build()
    {
        (Left, Size, KeepsDirection) = (0, new Vector2(640, 470), true);
        Children.Add(places[1]);
        Children.Add(places[2]);
        Children.Add(places[0]);
    }

    private sealed class Stand : Node
    {
        private const float Thickness = .42f;

        private readonly Stack stack;
        private readonly ProfileHolder picture;
        private readonly RankMedal medal;
        private readonly Label name = new() { Style = Styles.Label.OnPicture() with { Size = 19 }, MaxLines = 1, Ellipsis = true, MaxWidth = 180 };
        private readonly Vector2 foot;
        private readonly float radius, face;

        public Stand(int rank, float x, float y, float radius, CheckerColors colors, int checkers, float face, AvatarRim rim)
        {
            (Inset, foot, this.radius, this.face) = (0, new Vector2(x, y), radius, face);
            stack = new Stack(x, y, radius, colors) { Inset = 0 };
            Checkers = checkers;
            picture = new ProfileHolder(face) { HasLevel = false, HasFrame = false, CanBlock = false, Rim = rim, Left = x - face / 2 };
            medal = new RankMedal { Rank = rank, Left = x - 22 };
            Children.Add([stack, picture, medal, new Row { Left = x - 95, Width = 190, Top = 434, Justify = Align.Center, Children = { name } }]);
            // Raise moves the stack, the picture and the medal, so all three must exist by now.
            Raise(checkers);
        }

        private int Checkers { get; }

        /// <param name="after">So many seconds later the stack grows; below 0 it stands already.</param>
        /// <returns>When the next one may begin.</returns>
        public float Show(LeaderboardMember? member, float after)
        {
            var own = UserManager.I.userData;
            picture.Active = medal.Active = member != null;
            name.Text = member == null ? "–" : member.gameCode == own?.gameCode ? LocaleManager.I.GetLocaleString("YOU") : member.name ?? "";
            if (member != null)
                picture.Initialise(member.gameCode == own?.gameCode ? own!.GetPlayerMiniInfo() : member.GetPlayerMiniInfo());
            // The negative value is handed back, so the places after this one stand at once too.
            if (after < 0)
            {
                Raise(Checkers);
                return after;
            }
            Raise(0);
            // Rounded up, so the first checker lies there as soon as the height leaves 0, and 2.1
            // shows three.
            new Sequence().Wait(after).Append(Tween.Value(0, Checkers, Checkers * SecondsAChecker, height => Raise((int)MathF.Ceiling(height)))).For(this);
            return after + Checkers * SecondsAChecker;
        }

        private void Raise(int checkers)
        {
            stack.Count = checkers;
            // The first checker lies at the foot, and each further one adds radius * Thickness.
            // For the first place that is 364 - 4 * 60 * .42 = 263.2, so the portrait begins at
            // 169.2 and the medal at 243.2.
            var top = foot.Y - Math.Max(0, checkers - 1) * radius * Thickness;
            picture.Top = top - face + 10;
            medal.Top = picture.Top + face - 30;
        }
    }

    private sealed class Stack(float x, float y, float radius, CheckerColors colors) : Node
    {
        public int Count
        {
            set
            {
                // While the stack grows the same count is set many times over; only a new one
                // needs drawing.
                if (field == value)
                    return;
                field = value;
                InvalidateDrawing();
            }

            get;
        }

        protected override void Draw(SKCanvas canvas) => SolidChecker.DrawStack(canvas, x, y, radius, colors, Count);
    }
}
