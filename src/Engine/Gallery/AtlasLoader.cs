namespace Murrel;

/// <summary>Loads every atlas as soon as something shows it: for scenes without a game around them that does so.</summary>
public sealed class AtlasLoader : Component
{
    protected internal override void Wake() => Atlas.Requested += Load;

    protected internal override void TearDown() => Atlas.Requested -= Load;

    void Load(string tag, Action<Atlas> answer) => Run(Loading(Art.Atlas(tag)!, answer));

    static IEnumerator<Wait> Loading(Atlas atlas, Action<Atlas> answer)
    {
        yield return atlas.Load();
        answer(atlas);
    }
}
