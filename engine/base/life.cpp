/*
 * Threads the bound objects themselves into a doubly linked list, so that binding and unbinding
 * need neither memory nor a search.
 */
#include "engine/base/life.h"

#include "engine/base/type_names.h"

#include <stdexcept>

void BoundToLife::Unbind() {
    if (!_link) return;
    *_link = _next;
    if (_next) _next->_link = _link;
    _link = nullptr;
    _next = nullptr;
}

void Life::Free(Block* block) { delete block; }

void Life::End() const {
    if (!IsAlive()) return;
    Life keep = *this; // ending a task may drop the last owner of the block
    // Comes before the loop: whatever binds itself during the end is then told at once and cannot
    // lengthen the list.
    keep._block->IsAlive = false;
    // Reads the head anew each time, since OnOwnerEnded may delete its object.
    while (BoundToLife* latest = keep._block->Latest) {
        latest->Unbind();
        latest->OnOwnerEnded();
    }
}

void Life::Bind(BoundToLife& bound) const {
    bound.Unbind();
    if (!IsAlive()) {
        bound.OnOwnerEnded();
        return;
    }
    bound._link = &_block->Latest;
    bound._next = _block->Latest;
    if (bound._next) bound._next->_link = &bound._next;
    _block->Latest = &bound;
}

void ThrowEmptyRef(const std::type_info& type) {
    throw std::runtime_error("the " + TypeName(type) + " is gone: a handle to it was used after its end");
}
