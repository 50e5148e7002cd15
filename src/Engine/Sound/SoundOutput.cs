namespace Ruzizezare.Engine;

/// <summary>What brings sounds to ears: a sound card, or a test that listens.</summary>
public interface ISoundOutput
{
    ISoundVoice Start(PlayingSound sound);

    /// <summary>Holds everything while the program is paused.</summary>
    void Hold(bool held);
}

/// <summary>One sound on its way out.</summary>
public interface ISoundVoice
{
    /// <summary>Passes on what comes next. Called in every frame; throws if the sound cannot be made.</summary>
    void Feed();

    void SetLoudness(float loudness);

    void Hold(bool held);

    void Stop();
}
