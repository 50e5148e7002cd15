/*
 * Places the dog and the cat side by side and takes them through the stages of a race: both on
 * offer, one chosen, the search for a rival, his arrival and the outcome. What each method does
 * hangs on selectedCharacterType, from which OwnOne and Rival are worked out at each use, so it
 * has to be set before the two are animated. A click only raises Chosen; the selection changes
 * when the owner answers with onCharacterSelect. ShowBoth and SetCharcterByType begin with Reset,
 * so that a stage starts without the tweens of the one before.
 */
using System.Numerics;
using Ruzizezare.Client.Table;
using Ruzizezare.Client.Ui.Components;
using Ruzizezare.Protocol.Leagues;

namespace Ruzizezare.Client.Leagues;

/// <summary>The two on their checkers: the player's own one on the left as soon as he has chosen, his rival on the right.</summary>
internal sealed class VuriRivalCharacterHandler : Node
{
    private const float LeftPlace = -2, RightPlace = 303, CrossSeconds = .5f, ComeSeconds = .5f, ReelSize = 120;

    private readonly VuriRivalCharacter dog = new(CharacterType.Dog), cat = new(CharacterType.Cat);
    /// <summary>
    /// Sits 110 in from the right checker's place, so at 413, where the rival will stand.
    /// LookForRival shows it and Reset hides it.
    /// </summary>
    private readonly Avatar roller = new() { Size = new Vector2(ReelSize), Left = RightPlace + 110, Top = 176, Active = false };

    /// <summary>The player has clicked one of them.</summary>
    public event Action<CharacterType>? Chosen;

    public CharacterType selectedCharacterType { get; private set; } = CharacterType.None;

    protected override void Build()
    {
        Left = 0;
        Size = new Vector2(640, 480);
        KeepsDirection = true;
        (dog.Left, dog.Top, cat.Left, cat.Top) = (LeftPlace, 0, RightPlace, 0);
        // The inset of 7% on each side leaves 86% of the width, and the clip radius of 43% is half
        // of that, so the reel is cut to a circle: 120 gives a width of 103.2 and a radius of
        // 51.6.
        roller.Children.Add(new Node { Inset = ReelSize * .07f, Clips = true, ClipRadius = ReelSize * .43f, Children = { new FaceReel { Inset = 0 } } });
        dog.Clicked += () => Chosen?.Invoke(CharacterType.Dog);
        cat.Clicked += () => Chosen?.Invoke(CharacterType.Cat);
        Children.Add([dog, cat, roller]);
    }

    /// <summary>
    /// Anything but Dog, None included, gives the cat here and the dog as Rival, so the two are
    /// never the same node.
    /// </summary>
    private VuriRivalCharacter OwnOne => selectedCharacterType == CharacterType.Dog ? dog : cat;

    private VuriRivalCharacter Rival => selectedCharacterType == CharacterType.Dog ? cat : dog;

    /// <summary>The player has not chosen yet.</summary>
    public void ShowBoth()
    {
        Reset();
        selectedCharacterType = CharacterType.None;
        (dog.Left, cat.Left) = (LeftPlace, RightPlace);
        dog.PlayCute();
        cat.PlayCute();
    }

    /// <summary>The chosen one is glad, the other one is not.</summary>
    public void onCharacterSelect(CharacterType type)
    {
        // A second click on the same one must not restart its animation and sound. ShowBoth puts
        // None back, so the first side chosen after it gets through.
        if (type == selectedCharacterType)
            return;
        selectedCharacterType = type;
        OwnOne.PlayHappy();
        Rival.PlayAngry();
        AudioManager.I.PlayEffect(type == CharacterType.Dog ? AudioClipNames.rrDogHappy1 : AudioClipNames.rrCatHappy1);
    }

    public void SetCharcterByType(CharacterType type)
    {
        Reset();
        selectedCharacterType = type;
        (OwnOne.Left, Rival.Left) = (LeftPlace, RightPlace);
    }

    /// <summary>The player's goes to its side, and the other one leaves its checker to the rival who will come.</summary>
    public void LookForRival()
    {
        // Taken once into locals, so that the tweens keep moving the same two nodes even if the
        // selection changes while they run.
        var (own, rival) = (OwnOne, Rival);
        Tween.Value(() => own.Left, LeftPlace, CrossSeconds, x => own.Left = x).With(Eases.InOutQuad).For(this);
        Tween.Value(() => rival.Left, RightPlace, CrossSeconds, x => rival.Left = x).With(Eases.InOutQuad).For(this);
        rival.Leave(CrossSeconds);
        roller.Active = true;
    }

    public void BringRival()
    {
        // Has to come first: it ends the crossing, hides the roller and puts both at full scale in
        // their places. Called after the next line, it would undo the shrinking to zero.
        SetCharcterByType(selectedCharacterType);
        Rival.Scale = Vector2.Zero;
        Rival.ScaleTo(1, ComeSeconds).With(Eases.OutBack).For(this);
        Rival.PlayAngry();
        AudioManager.I.PlayEffect(selectedCharacterType == CharacterType.Dog ? AudioClipNames.rrCatAngry : AudioClipNames.rrDogAngry);
    }

    public void MarkPlayerHappy()
    {
        OwnOne.PlayHappy();
        Rival.PlayAngry();
        AudioManager.I.PlayEffect(selectedCharacterType == CharacterType.Dog ? AudioClipNames.rrDogHappyCatAngry : AudioClipNames.rrCatHappyDogAngry);
    }

    public void MarkPlayerSad()
    {
        OwnOne.PlaySad();
        Rival.PlayHappy();
        AudioManager.I.PlayEffect(selectedCharacterType == CharacterType.Dog ? AudioClipNames.rrDogSadCatHappy : AudioClipNames.rrCatSadDogHappy);
    }

    private void Reset()
    {
        // The tweens go before the values are set, or one still running would write over them.
        // Left is not restored here; both callers set it themselves.
        Stage.Tweens.KillAll(this);
        (dog.Scale, cat.Scale, roller.Active) = (Vector2.One, Vector2.One, false);
    }
}
