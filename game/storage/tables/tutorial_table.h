// The lessons that the player has finished.
#pragma once
#include "engine/base/fields.h"
#include "game/names/tutorial_name_type.h"
#include "game/storage/data_table.h"

struct CompletedTutorialModel : DatabaseModel {
    TutorialNameType TutorialType = TutorialNameType::None;
    Tracked<bool> State{this};

    FIELDS_AFTER(DatabaseModel, TutorialType, State)
};

class ICompletedTutorialsDataTableProvider : public virtual IDatabaseTableProvider<CompletedTutorialModel> {
public:
    virtual Rows<CompletedTutorialModel> GetCompletedTutorials() = 0;
};

class CompletedTutorialsDataTableProvider final : public ProgressDataTableProvider<CompletedTutorialModel>,
                                                  public ICompletedTutorialsDataTableProvider {
public:
    using ProgressDataTableProvider::ProgressDataTableProvider;
    Rows<CompletedTutorialModel> GetCompletedTutorials() override { return Table().All(); }
};
