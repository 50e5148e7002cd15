using Ruzizezare.Client.Game;
using Ruzizezare.Client.Ui;
using Ruzizezare.Protocol.Game;

namespace Ruzizezare.Client.Table;

/// <summary>
/// Slides in, takes the medals of checkers as they fly to it, and goes again. One serves all features: it shows the kind that has landed last.
/// </summary>
public sealed partial class MarkCounter : BaseComponent
{
    private const float SlideSeconds = .3f, Stays = .3f, Counts = .5f;

    private readonly Dictionary<TokenSpecialAttribute, int> scores = []; // before this game

    /// <summary>Borne off, with medals that have not landed yet.</summary>
    private readonly HashSet<(TokenSpecialAttribute Attribute, int Token)> awaited = [];

    private TokenSpecialAttribute counted;
    private int flights;

    /// <summary>It has come, or gone.</summary>
    public event Action? Toggled;

    /// <summary>Another game, or the same one after something was missed.</summary>
    public void Begin()
    {
        Active = false;
        awaited.Clear();
        foreach (var (attribute, mark) in MarkCatalog.All(Stage))
            if (mark.Score is { } score)
                Stage.Log.Guard(this, $"{attribute}, score,", () => scores[attribute] = score());
    }

    /// <summary>The user has borne a marked checker off.</summary>
    internal void Collect(TokenSpecialAttribute attribute, CheckerMark mark, TokenHandler token)
    {
        if (mark.Score == null)
            return;
        var key = (attribute, token.TokenIndex);
        awaited.Add(key);
        // Medals of a kind fly together: the player wants to go on.
        if (flights > 0 && counted == attribute)
            Take();
        else
            Queue(Take);

        void Take()
        {
            // He may have taken it back meanwhile.
            if (awaited.Contains(key))
                Fly(attribute, mark, [token], Count(attribute), () => awaited.Remove(key));
        }
    }

    /// <summary>Takes all medals of a feature that are still on the board, and counts up to the new score meanwhile.</summary>
    internal void CollectAll(TokenSpecialAttribute attribute, CheckerMark mark, Func<IEnumerable<TokenHandler>> find, int before, int score) => Queue(() =>
    {
        TokenHandler[] tokens = [.. find()];
        if (tokens.Length == 0)
            return;
        scores[attribute] = score;
        Fly(attribute, mark, tokens, before, static () => { });
        foreach (var token in tokens)
            token.Medals = [];
    });

    /// <summary>The user has taken the move back.</summary>
    internal void TakeBack(TokenHandler token)
    {
        awaited.RemoveWhere(medal => medal.Token == token.TokenIndex);
        if (IsActive)
            number.UpdateNumber(Count(counted), showAnimation: false);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        Toggled?.Invoke();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        Toggled?.Invoke();
        flights = 0;
        slide?.Kill();
        foreach (var medal in Children.OfType<FlyingMedal>().ToArray())
            medal.Destroy();
        WaitlistManager.Instance?.Release(this);
    }

    private void Queue(Action fly) => WaitlistManager.I.AddNewWaitlist(new(WaitlistType.GameEndScreen, () =>
    {
        if (IsAlive && IsOnStage)
            fly();
    })
    {
        requirement = new() { checkNoModal = true, checkNoAd = true, Patience = 0 },
    });

    private int Count(TokenSpecialAttribute attribute) => scores.GetValueOrDefault(attribute) + (GameManager.I.gameData?.GetSelfPlayer()?.tokenData ?? [])
        .Count(token => token.state == TokenState.BearingOff && token.HasTokenAttribute(attribute) && !awaited.Contains((attribute, token.index)));

    private void Fly(TokenSpecialAttribute attribute, CheckerMark mark, IReadOnlyList<TokenHandler> tokens, int shown, Action landed)
    {
        if (flights == 0)
            Open(attribute, mark, shown);
        if (!IsActive)
            return;
        WaitlistManager.I.HoldFor(this);
        AudioManager.I.PlayEffect(AudioClipNames.swooshDailyTask);
        flights += tokens.Count;
        foreach (var token in tokens)
        {
            var medal = new FlyingMedal(mark.Picture());
            Children.Add(medal);
            medal.Fly(token, () => Goal, () =>
            {
                if (counted != attribute)
                    Open(attribute, mark, shown);
                landed();
                flights--;
                Land(tokens.Count > 1 ? Stays + Counts : Stays);
            });
        }
    }

    private void Land(float stays)
    {
        number.UpdateNumber(Count(counted), showAnimation: true);
        After(stays, () =>
        {
            if (flights == 0 && IsActive)
                Close();
        });
    }
}
